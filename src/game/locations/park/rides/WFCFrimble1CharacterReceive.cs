namespace Wrenfold.Custom;

/// <summary>The same place, whose people sit again as soon as it shows.</summary>
public sealed class WFCFrimble1CharacterReceive : WFCFrimble1CharacterDiscard
{
    protected override void SwitchedOn() => Object.AllBelow<WFECharacterController>(inactiveToo: true).ForEach(static rider => rider.ChangeToSit());
}
