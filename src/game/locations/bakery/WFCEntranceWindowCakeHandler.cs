namespace Wrenfold.Custom.Bakery;

/// <summary>The cake in the window of the shop: each tap cuts a slice, until nothing is left. The next day it is whole again.</summary>
public sealed class WFCEntranceWindowCakeHandler : WFBehaviour
{
    const int Slices = 9, Half = 4;
    const float SliceHeight = 0.42f;

    /// <summary>What falls out of it.</summary>
    public SceneObject? slice;

    /// <summary>By the slices that are left. The lower half stands below all that are more.</summary>
    public SceneObject[] cakeStates = [];

    /// <summary>Goes with the first slice.</summary>
    public SceneObject? topDecoration;

    int _currentState = Slices;

    protected override void Started()
    {
        Show();
        if (topDecoration.Live() is { } top) top.Active = true;
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Cut);
    }

    void Show()
    {
        for (var i = 0; i < cakeStates.Length; i++) cakeStates[i].Active = i > 0 && (i == _currentState || i == Half && _currentState > Half);
    }

    void Cut(object sender, Vector2 position)
    {
        if (_currentState < 1 || slice.Live() is not { } template) return;
        TidyUp(template);
        var piece = template.Copy(Object);
        piece.Transform.Position = position.At(0);
        if (piece.First<WFDraggableObject>() is { } fallen)
        {
            // It hides none of those that fell before.
            fallen.isFresh = true;
            fallen.BeginDrop();
        }
        if (_currentState-- == Slices && topDecoration.Live() is { } top)
        {
            top.Copy(piece).Transform.LocalPosition = new(0, SliceHeight, 0);
            top.Active = false;
        }
        Show();
    }

    /// <summary>There is a new cake every day. Never more than one of them lies about, or the street would be full of slices.</summary>
    static void TidyUp(SceneObject template)
    {
        if (template.First<WFIdentifier>() is not { } kind || WFPoolManager.Instance is not { } pool) return;
        var lying = pool.InPlay([kind.ID]).Where(static one => one.IsLoose && OldestBack.IsPlain(one)).ToArray();
        for (var i = 0; i <= lying.Length - Slices; i++) lying[i].DestroyMe();
    }
}
