namespace Wrenfold.Extensions;

/// <summary>Opens the tray on one kind of pets.</summary>
public sealed class SelectPetButton : TrayGroupButton
{
    public WFEPetController.PetBodyType kind;

    internal override string Group => WFEPetController.GetGroupString(kind);

    internal override bool Brings(Creature one) => one is WFEPetController pet && pet.bodyType == kind;
}
