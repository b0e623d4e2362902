namespace Wrenfold.Extensions;

/// <summary>Notes for which body a dummy stands.</summary>
public sealed class WFEMannequin : WFBehaviour
{
    public CharacterBodyType bodyType;
}
