namespace Wrenfold.Custom.Beach;

/// <summary>It is cold inside: whoever comes in finds the door falling shut behind them.</summary>
public sealed class WFCAutoCloseDoor : WFBehaviour
{
    const string Store = "BeachStore";

    protected override void Started()
    {
        if (!Fill<WFEClickObjectAnimation>(out var anim)) return;
        _ = new InRoom(this, static room => room == Store, shows =>
        {
            if (shows && anim is { isPlaying: false, objects: [{ IsShown: false }, ..] }) anim.PlayAnimation(true);
        });
    }
}
