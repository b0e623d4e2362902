namespace Wrenfold.Core;

/// <summary>
/// Shows where a held thing would go: a copy of its pictures alone, which neither collides nor is ever saved. What lies
/// in that place already is hidden meanwhile, and the thing itself can be faint.
/// <code>preview.Show(cake, cake.Sprites!.Object, stand.Object, cake.CurrentSocketTag);
/// preview.End();</code>
/// </summary>
/// <param name="dims">How fast the thing becomes faint, and how fast it comes back.</param>
public sealed class GhostCopy(WFBehaviour owner, float dims = 8, float brightens = 8)
{
    const float Faint = 0.4f;

    readonly Fade fade = new(owner);
    readonly List<SpriteDisplay> hidden = [];
    SceneObject? copy;

    public SceneObject? Copy => copy.Live();

    /// <summary>Copies the pictures below an object of the thing, as they look now, to a place under another object.</summary>
    /// <param name="tag">How the thing sits there.</param>
    /// <param name="scale">Its size there; mirrored where the tag says so.</param>
    public SceneObject Show(WFDraggableObject thing, SceneObject pictures, SceneObject place, WFSocketTag? tag, Vector2? scale = null)
    {
        Remove();
        var ghost = copy = PicturesOf(thing, pictures, place);
        var size = scale ?? Vector2.One;
        if (tag?.flipping is WFSocketTag.FlipDirection.FlipX or WFSocketTag.FlipDirection.Both) size.X = -size.X;
        if (tag?.flipping is WFSocketTag.FlipDirection.FlipY or WFSocketTag.FlipDirection.Both) size.Y = -size.Y;
        ghost.Transform.LocalPosition = (tag?.offset ?? Vector2.Zero).At(0);
        ghost.Transform.LocalAngles = new(0, 0, tag?.rotate ?? 0);
        ghost.Transform.LocalScale = new(size, 1);
        Fade.Set(ghost, 1);
        return ghost;
    }

    /// <summary>The whole thing as it would come to lie in a socket.</summary>
    public SceneObject ShowIn(WFSocket place, WFDraggableObject thing, Vector2? scale = null)
    {
        var tag = thing.ContainsSocketTag(place.socketTag);
        var ghost = Show(thing, thing.Sprites!.Object, place.Object, tag, scale);
        if (tag != null) ghost.Transform.LocalPosition = place.PlaceFor(thing, tag).At(0);
        return ghost;
    }

    /// <summary>A copy of the pictures alone, each as faint as it is now, so that a face without make-up has none.</summary>
    public static SceneObject PicturesOf(WFDraggableObject thing, SceneObject pictures, SceneObject place)
    {
        var made = new SceneObject(thing.Name + "(Preview)", place) { Active = false, NeverSaved = true, Layer = thing.Object.Layer };
        CopyTree(pictures, Frame(pictures.Parent, thing, made));
        made.Active = true;
        return made;
    }

    /// <param name="pictures">What of the thing is faint, if not all of it.</param>
    public void Dim(SceneObject? pictures = null) => fade.To(Faint, dims, pictures);

    public void Brighten(SceneObject? pictures = null) => fade.To(1, brightens, pictures);

    /// <summary>The thing is whole again at once.</summary>
    public void BrightenNow(SceneObject? pictures = null)
    {
        fade.Stop();
        Fade.Set(pictures ?? owner.Object, 1);
    }

    /// <summary>Hides what lies there, until the end.</summary>
    public void Hide(SceneObject occupant)
    {
        foreach (var display in occupant.AllBelow<SpriteDisplay>())
        {
            if (!display.Enabled) continue;
            display.Enabled = false;
            hidden.Add(display);
        }
    }

    public void End()
    {
        Remove();
        foreach (var display in hidden)
            if (display.Live() != null) display.Enabled = true;
        hidden.Clear();
    }

    void Remove()
    {
        Copy?.RemoveNow();
        copy = null;
    }

    /// <summary>Empty objects that stand for those between the thing and its pictures. Held things are larger and leaning, which does not count.</summary>
    static SceneObject Frame(SceneObject? original, WFDraggableObject thing, SceneObject ghost)
    {
        if (original == null || original == thing.Object) return ghost;
        var frame = new SceneObject(original.Name, Frame(original.Parent, thing, ghost));
        CopyPlacement(original, frame);
        return frame;
    }

    static void CopyTree(SceneObject original, SceneObject under)
    {
        var made = new SceneObject(original.Name, under);
        CopyPlacement(original, made);
        foreach (var part in original.All<Layered>())
        {
            if (!part.Enabled) continue;
            if (part is SpriteDisplay display) CopyLook(display, made.Add<SpriteDisplay>());
            else if (part is SortGroup group) CopyOrder(group, made.Add<SortGroup>());
        }
        foreach (var child in original.Transform.Children)
            if (child.Object.Active) CopyTree(child.Object, made);
    }

    static void CopyPlacement(SceneObject original, SceneObject made)
    {
        var (from, to) = (original.Transform, made.Transform);
        to.LocalPosition = from.LocalPosition;
        if (original.First<WFSprites>() != null) return;
        to.LocalAngles = from.LocalAngles;
        to.LocalScale = from.LocalScale;
    }

    static void CopyLook(SpriteDisplay from, SpriteDisplay to)
    {
        to.Sprite = from.Sprite;
        to.Color = from.Color;
        to.MirrorX = from.MirrorX;
        to.MirrorY = from.MirrorY;
        to.SharedMaterial = from.SharedMaterial;
        CopyOrder(from, to);
    }

    static void CopyOrder(Layered from, Layered to)
    {
        to.SortingLayer = from.SortingLayer;
        to.SortingOrder = from.SortingOrder;
    }
}
