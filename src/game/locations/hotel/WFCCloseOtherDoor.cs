/*
 * A press on this door also sends the other one home, provided that one has left index 0. Started
 * hears nothing unless both animations are found, so the handlers use anim1 and anim2 unchecked.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>One of two doors that close together.</summary>
public sealed class WFCCloseOtherDoor : WFBehaviour
{
    public WFClickableObject? otherDoor;

    WFEClickObjectAnimation? anim1, anim2;

    protected override void Started()
    {
        if (!Fill<WFClickableObject>(out var door) || !Fill(out anim1) || otherDoor.Live()?.Object.First<WFEClickObjectAnimation>() is not { } other) return;
        anim2 = other;
        Touches.Hear(this, door, down: HandleClick);
        FrameEnds.Hear(this, anim1, first: HandleStart);
    }

    void HandleClick(object sender, Vector2 position)
    {
        if (!anim1!.inverse || anim2!.index == 0) return;
        // With five frames, index 4 plays the animation, while 1 to 3 go through SendHome.
        if (anim2.index == anim2.objects.Length - 1) anim2.PlayAnimation(true);
        else SendHome();
    }

    /// <summary>At that moment it stands before its first frame.</summary>
    void HandleStart(object sender)
    {
        if (anim1!.index != 0) SendHome();
    }

    void SendHome() => anim2.Put(open: false);
}
