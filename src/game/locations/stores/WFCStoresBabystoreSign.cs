/*
 * Loops two tweens, a bob of the board and a turn of its pendant, while a TapSwitch that begins
 * off is on. Move serves both directions: on runs back and forth, off runs once to 0.
 */
namespace Wrenfold.Custom;

/// <summary>A board that bobs, its first child, with a pendant that swings, the first child of that.</summary>
public sealed class WFCStoresBabystoreSign : WFBehaviour
{
    const float Time = 0.2f, StopTime = 0.1f, Height = 0.05f, Angle = -30;

    protected override void Started()
    {
        var power = new TapSwitch(this, Object.First<WFClickableObject>(), false, Move);
        SaveCare.Of(this).Settle(() => power.Set(false));
    }

    void Move(bool on)
    {
        var board = Transform.Children[0];
        // Switching off takes 0.1 seconds, or 0 under WFSharing.beforeSave, so that no pose
        // between the two is left.
        var time = on ? Time : WFSharing.beforeSave ? 0 : StopTime;
        var loop = on ? Loop.BackAndForth : Loop.None;
        Tweens.MoveTo(board.Object, new() { Y = on ? Height : 0, Time = time, Ease = Ease.Linear, Loop = loop, Local = true, Owner = this });
        Tweens.RotateTo(board.Children[0].Object, new() { Z = on ? Angle : 0, Time = time, Ease = Ease.Linear, Loop = loop, Local = true, Owner = this });
    }
}
