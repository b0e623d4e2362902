namespace Wrenfold.Extensions;

/// <summary>
/// A piece of wood. It hides in its log until an axe has chopped that, and feeds a fire that burns. Used up, it grows in its log
/// again, which stands there anew when all its wood is back.
/// </summary>
public sealed class WFEChoppingWood : WFInteractive
{
    /// <summary>The fire places that it feeds.</summary>
    public WFTagsDefinitions.SensitiveType fireSocket = new();
    public bool hasBeenChoppped;

    /// <summary>Has the effect that plays when it goes into the fire.</summary>
    public RObject particle = new();

    /// <summary>What it came out of, and where it lay in there.</summary>
    public RObject log = new();
    public Vector2 placeInLog;

    protected override void Created()
    {
        base.Created();
        var draggable = GetObject<WFDraggableObject>()!;
        SocketFilter.Refuse(this, draggable, FireIsOn);
        Things.Hear(this, draggable, gone: GoHome);
    }

    protected override void Started()
    {
        if (!hasBeenChoppped) Object.Active = false;
    }

    /// <summary>The log has been chopped.</summary>
    public void ComeOut(SceneObject log)
    {
        (this.log.Target, placeInLog, hasBeenChoppped) = (log, LocalPosition, true);
        WFUtilities.SetParent(Object, log.Parent?.Parent);
        Object.Active = true;
        GetObject<WFDraggableObject>()!.BeginDrop();
    }

    void GoHome(object sender)
    {
        if (log.Target is not { } home) return;
        hasBeenChoppped = false;
        WFUtilities.SetParent(Object, home);
        LocalPosition = placeInLog;
        Object.Active = false;
        if (!Scenes.All<WFEChoppingWood>().Exists(wood => wood.hasBeenChoppped && wood.log.Target == home)) home.Active = true;
    }

    /// <summary>Whether it stays out of a fire place, since nothing burns there.</summary>
    bool FireIsOn(WFSocket socket) =>
        socket.HasTag(fireSocket) && socket.Object.FirstAbove<WFECookHam>() is { } place && place.Object.FirstBelow<WFEFire>() is not { fireHealth: > 0 };

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        if (!socket.HasTag(fireSocket)) return;
        WFCDebugLogDisplayer.OwnPrinter("dragalbe", this);
        particle.Target?.FirstBelow<ParticleEffect>()?.Play();
        GetObject<WFDraggableObject>()!.DestroyMe();
    }
}
