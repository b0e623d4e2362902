namespace Wrenfold.Custom.Police;

/// <summary>The lamp of a board, which burns for a moment when something is held before it.</summary>
public sealed class WFCPoliceBoardLight : WFBehaviour
{
    const float Burns = 4;

    /// <summary>Another board under the same lamp.</summary>
    public RComponent socketBoard = new();

    WFEClickObjectAnimation? anim;

    protected override void Started()
    {
        if (!Fill(out anim)) return;
        if (FillFromCildren<WFSocket>(out var own)) Sockets.HearOver(this, own, enter: DraggableEnter);
        Sockets.HearOver(this, socketBoard.GetTarget<WFSocket>(), enter: DraggableEnter);
        // A lamp that was switched on burns on.
        Taps.Hear(this, Object.First<WFClickableObject>(), () => CancelCalls(nameof(StopAnimation)));
        SaveCare.Of(this).Settle(() => { if (HasCalls(nameof(StopAnimation))) StopAnimation(); });
    }

    void DraggableEnter(object sender, WFDraggableObject thing, Vector2 position)
    {
        if (anim!.IsOpen()) return;
        anim.Put(open: true);
        CallLater(nameof(StopAnimation), Burns);
    }

    void StopAnimation()
    {
        CancelCalls(nameof(StopAnimation));
        anim.Put(open: false);
    }
}
