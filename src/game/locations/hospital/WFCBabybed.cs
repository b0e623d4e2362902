namespace Wrenfold.Custom.Hospital;

/// <summary>A bed for babies alone, with a blanket for whoever lies there.</summary>
public sealed class WFCBabybed : WFBehaviour
{
    public RObject blanket = new();

    WFSocket? socket;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        SocketFilter.Refuse(this, socket, IgnoreDrag);
        WhileHeld.In(this, socket, _ => ActivateBlanket(true), _ => ActivateBlanket(false));
        RefWait.When(this, () => ActivateBlanket(socket.Live() is { Count: > 0 }), blanket);
    }

    static bool IgnoreDrag(WFDraggableObject draggable) => draggable.Object.First<WFECharacterController>() is not { bodyType: CharacterBodyType.Baby };

    void ActivateBlanket(bool on)
    {
        if (blanket.Target is { } cover) cover.Active = on;
    }
}
