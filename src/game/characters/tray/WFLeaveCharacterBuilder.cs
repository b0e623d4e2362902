namespace Wrenfold.Extensions;

/// <summary>Everybody comes along home in what they wear now.</summary>
public sealed class WFLeaveCharacterBuilder : SideSceneExit
{
    protected override void Leave()
    {
        foreach (var person in Scenes.All<WFECharacterController>()) person.ForceAddToChar(false, true, false);
        WFSharing.Instance.Save(this);
        base.Leave();
    }
}
