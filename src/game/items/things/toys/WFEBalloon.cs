namespace Wrenfold.Extensions;

/// <summary>A balloon on a string. Nobody loses it: let go in the air, it is back at its string.</summary>
public sealed class WFEBalloon : WFInteractive
{
    public WFSocket? whichSocket;

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (Object.FirstAbove<WFSocket>() != null || whichSocket.Live() is not { } own || GetObject<WFDraggableObject>() is not { } balloon) return;
        // Another one may have taken its string, and left one of the same kind.
        (own.Count == 0 ? own : Scenes.All<WFSocket>().Find(one => one.Count == 0 && one.HasTag(own.socketTag)) ?? own).Receive(balloon);
    }
}
