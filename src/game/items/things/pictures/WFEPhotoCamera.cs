namespace Wrenfold.Extensions;

/// <summary>Held before somebody's face, it clicks and puts out a photograph of them, to be hung up or given away.</summary>
public sealed class WFEPhotoCamera : WFEOnOverHeadFlippingObjects
{
    /// <summary>A print in pixels, with its white rim: wider below.</summary>
    const int Width = 240, Height = 280, Rim = 16, Foot = 48;

    /// <summary>Half of what it shows, in heads, and how far below the middle of the face.</summary>
    const float Closeness = 0.8f, Drop = 0.12f;

    const float SlideTime = 1;

    static readonly Color[] grounds = [Color.Parse("#BFE6F7"), Color.Parse("#FFE3A6"), Color.Parse("#D5EFC4"), Color.Parse("#E6D6F8"), Color.Parse("#FFD0D6")];

    /// <summary>Prints hang on it as long as it is held.</summary>
    public SceneObject? picturesPool;
    public int minimumLayerOrder = 30;
    public bool photosStickToCamera;
    public float tweenPicsBy = -0.35f;

    /// <summary>How many it has taken.</summary>
    public int _counter;

    /// <summary>The prints that are out, by their identities, the oldest first.</summary>
    public List<int> _generated = [];

    readonly WorkLock sliding;
    WFClickSpawner? spawner;
    WFECharacterController? model;

    public WFEPhotoCamera() => sliding = new(this);

    protected override void Started()
    {
        if (FillFromCildren(out spawner)) spawner.OnDraggableSpawned += Spawner_OnDraggableSpawned;
        base.Started();
        SaveCare.Of(this).Settle(LetGo);
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsHead(socket) || socket.Object.FirstAbove<WFECharacterController>() is not { } character) return;
        base.OnOverSocketHold(sender, socket);
        model = character;
        if (spawner.Live() is { } prints && !prints.GenerateNewItem() && TakeBackOldest()) prints.GenerateNewItem();
    }

    /// <summary>Without paper left, the oldest print is used again.</summary>
    bool TakeBackOldest()
    {
        var prints = Scenes.All<WFETextureSaver>().ConvertAll(static paper => paper.Object.First<WFDraggableObject>()!);
        prints.RemoveAll(print => print == null || !_generated.Contains((int)print));
        if (OldestBack.Spare([.. prints.OrderBy(print => _generated.IndexOf((int)print))]) is not { } print) return false;
        _generated.Remove((int)print);
        print.Sprites!.MainSprite!.Sprite = null;
        print.DestroyMe();
        return true;
    }

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (socket.Object.FirstAbove<WFECharacterController>() != null) base.OnOverSocketHold(sender, socket);
    }

    void Spawner_OnDraggableSpawned(object sender, WFDraggableObject draggable)
    {
        if (model.Live() is { } somebody && draggable.Object.FirstBelow<WFETextureSaver>() is { } paper) paper.Show(Print(somebody));
        _generated.Remove((int)draggable);
        _generated.Add((int)draggable);
        toggleItem(draggable);
    }

    void toggleItem(WFDraggableObject item)
    {
        item.UpdateSorting(minimumLayerOrder, SpriteLayer.S_DRAGGABLE);
        if (!photosStickToCamera)
        {
            item.BeginDrop();
            return;
        }
        item.Physics.Kinematic = true;
        Tweens.MoveBy(item.Object, new() { Y = tweenPicsBy, Time = SlideTime });
        sliding.For(SlideTime, item.Physics.DraggableCollider);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        LetGo();
    }

    void LetGo()
    {
        if (picturesPool.Live() is not { } pool) return;
        sliding.Release();
        foreach (var print in pool.AllBelow<WFDraggableObject>())
        {
            Tweens.Stop(print.Object);
            WFUtilities.FreeTransform(print.Object);
            print.BeginDrop();
        }
    }

    /// <summary>Who stands before the camera, as they look in this moment, on white paper.</summary>
    Texture Print(WFECharacterController somebody)
    {
        // It is shown about as large as it is: smaller copies would only hold up the shutter.
        var print = new DrawTarget(Width, Height) { Name = "photograph", Levels = 1 };
        print.Clear(Color.White);
        if (somebody.Head.Live() is not { Sprite: { } face } head || somebody.DraggableObject.Sprites is not { } figure) return print;
        var size = new Vector2(Width - 2 * Rim, Height - Rim - Foot);
        var way = figure.Transform.Position - head.Transform.ToWorld(new(0, -Drop * face.Local.Height, 0));
        var closeness = Closeness * face.Local.Height * MathF.Abs(head.Transform.WorldScale.Y);
        var portrait = WFEPhotograf.TakePhotograf((int)size.X, (int)size.Y, figure.Object, grounds[_counter++ % grounds.Length], false, closeness, way.X, way.Y, head.Transform.Angles.Z);
        print.Draw(portrait, new Rect(Rim, Foot, size.X, size.Y));
        portrait.Remove();
        return print;
    }
}
