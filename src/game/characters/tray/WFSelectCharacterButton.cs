/*
 * Ties a tray button to one body type and gender; the group name and the membership test read the
 * same two fields, so they match.
 */
namespace Wrenfold.Extensions;

/// <summary>Opens the tray on one kind of people.</summary>
public sealed class WFSelectCharacterButton : TrayGroupButton
{
    public CharacterBodyType characterType;
    public CharacterGender characterGender;

    internal override string Group => WFECharacterController.GetGroupString(characterType, characterGender);

    internal override bool Brings(Creature one) => one is WFECharacterController person && person.bodyType == characterType && person.gender == characterGender;
}
