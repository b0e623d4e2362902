namespace Wrenfold.Custom.Home;

/// <summary>The screen of a telephone shows who is there as long as its handset is off.</summary>
public sealed class WFCHomeWallPhoneScreen : WFBehaviour
{
    public RObject rPhoneScreenAnimation = new();
    WFSocket? phoneSocket;
    WFEObjectAnimation? phoneScreenAnimation;

    protected override void Started()
    {
        phoneScreenAnimation = rPhoneScreenAnimation.Target?.First<WFEObjectAnimation>();
        if (!Fill(out phoneSocket)) return;
        Sockets.Hear(this, phoneSocket, HandleReceived, HandleRemoved);
        if (phoneSocket.Count > 0) StopAnimation();
        else PlayAnimation();
    }

    void HandleReceived(object sender, WFDraggableObject handset) => StopAnimation();

    void HandleRemoved(object sender, WFDraggableObject handset) => PlayAnimation();

    void PlayAnimation()
    {
        if (phoneScreenAnimation.Live() is not { } screen) return;
        screen.Object.Active = true;
        screen.PlayTheAnimation();
    }

    void StopAnimation()
    {
        if (phoneScreenAnimation.Live() is not { } screen) return;
        screen.Object.Active = false;
        screen.ResetAnimation(doTwins: true);
        screen.StopAnimation(doTwins: true);
    }
}
