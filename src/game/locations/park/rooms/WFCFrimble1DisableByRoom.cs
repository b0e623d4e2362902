namespace Wrenfold.Custom;

/// <summary>What moves by itself is there only while its room shows.</summary>
public sealed class WFCFrimble1DisableByRoom : WFBehaviour
{
    public WFGeneralGameManager.RoomInformations? room;
    public SceneObject[] targets = [];

    protected override void Started() => _ = new InRoom(this, name => name == room?.RoomName, Show);

    void Show(bool on)
    {
        foreach (var target in targets)
            if (target.Live() != null) target.Active = on;
    }
}
