namespace Wrenfold.Extensions;

/// <summary>Shows the effect of a thing while it is held over certain sockets. What pours leans over them meanwhile.</summary>
public sealed class WFEHoverParticleSystem : WFInteractive
{
    public List<WFTagsDefinitions.SensitiveType> mySockets = [];
    [Unsaved] public WFEInstantiateParticleSystem? myPs;

    /// <summary>How far it leans over, and where from the socket it then is. At 0 it stays upright in the finger.</summary>
    public float leanAngle;
    public Vector2 leanPlace;

    readonly Leaning leaning;

    public WFEHoverParticleSystem() => leaning = new(this, () => GetObject<WFDraggableObject>()?.Sprites?.Transform);

    protected override void Started()
    {
        myPs = Object.FirstBelow<WFEInstantiateParticleSystem>();
        SaveCare.Of(this).Settle(leaning.Rest);
    }

    // A finger that comes to rest right there moves no more.
    protected override void OnOverSocketEnter(object sender, WFSocket socket) => OnOverSocketDrag(sender, socket);

    protected override void OnOverSocketDrag(object sender, WFSocket socket)
    {
        var isMine = mySockets.Contains(socket.socketTag);
        Set(isMine);
        if (isMine && leanAngle != 0) leaning.Over(socket.WorldPosition + leanPlace, leanAngle);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (mySockets.Contains(socket.socketTag)) Set(false);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Set(false);

    void Set(bool on)
    {
        if (!on) leaning.Back();
        if (myPs.Live()?.particleSys.Live() is not { } effect || effect.IsEmitting == on) return;
        if (on) effect.Play();
        else effect.Stop();
    }
}
