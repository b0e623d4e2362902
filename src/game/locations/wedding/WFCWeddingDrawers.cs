namespace Wrenfold.Custom.Wedding;

/// <summary>A drawer that keeps what lies in it: nobody sees it, and nobody gets at it, while the drawer is shut.</summary>
public sealed class WFCWeddingDrawers : WFBehaviour
{
    static readonly Vector2 way = new(-0.02f, -0.27f);

    public Transform? movingDrawer;

    /// <summary>The board inside.</summary>
    public Transform? socket;
    public SoundClip? open, close;
    public bool isOpen;

    protected override void Started()
    {
        var clickable = Object.First<WFClickableObject>();
        var drawer = new TwoPlaces(this, isOpen, 0.3f, turned: Turn, reached: opened => socket!.Object.Active = opened).SlideBy(movingDrawer, way).Locks(clickable);
        Taps.Hear(this, clickable, drawer.Toggle);
        socket!.Object.Active = isOpen;
    }

    void Turn(bool opens)
    {
        isOpen = opens;
        WFSoundManager.Instance?.Play(opens ? open : close);
        socket!.Object.Active = true;
    }
}
