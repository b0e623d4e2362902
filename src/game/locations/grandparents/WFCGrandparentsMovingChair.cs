namespace Wrenfold.Custom.Grandparents;

/// <summary>A seat that plays with whoever sits on it. Its clip "Play" says when the sitter is where.</summary>
public sealed class WFCGrandparentsMovingChair : WFBehaviour
{
    /// <summary>Where the sitter is in the second and in the third pose.</summary>
    public Vector3 socketPositionState2, socketPositionState3;
    public RComponent rChair = new();

    [Unsaved] public WFSocket? chairSocket;
    [Unsaved] public Vector3 defaultSocketPosition;

    protected override void Started()
    {
        RefWait.When(this, Join, rChair);
        // The place of a morning is the one at rest.
        SaveCare.Of(this).Settle(SetPositionForSocketState1);
    }

    void Join()
    {
        chairSocket = rChair.GetTarget<WFSocket>();
        defaultSocketPosition = chairSocket!.LocalPosition3;
        var anim = Object.First<AnimatorComponent>();
        WhileHeld.In(this, chairSocket, _ => anim?.Play("Play"), _ =>
        {
            anim?.Play("Default");
            SetPositionForSocketState1();
        });
    }

    public void SetPositionForSocketState1() => Put(defaultSocketPosition);

    public void SetPositionForSocketState2() => Put(socketPositionState2);

    public void SetPositionForSocketState3() => Put(socketPositionState3);

    void Put(Vector3 place)
    {
        if (chairSocket.Live() is { } seat) seat.Transform.LocalPosition = place;
    }
}
