namespace Wrenfold.Custom;

/// <summary>Small people sit higher, so that they look over the table.</summary>
public sealed class WFCSetCharacterInSocket : WFBehaviour
{
    public Vector2 adultMaleOffset, adultFemaleOffset, teenMaleOffset, teenFemaleOffset, kidMaleOffset, kidFemaleOffset, babyOffset;

    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), thing => new(Offset: OffsetOf(thing)));

    Vector2 OffsetOf(WFDraggableObject thing) => thing.Object.First<WFECharacterController>() is not { } person ? default : (person.bodyType, person.gender) switch
    {
        (CharacterBodyType.Adult, CharacterGender.Male) => adultMaleOffset,
        (CharacterBodyType.Adult, _) => adultFemaleOffset,
        (CharacterBodyType.Teenager, CharacterGender.Male) => teenMaleOffset,
        (CharacterBodyType.Teenager, _) => teenFemaleOffset,
        (CharacterBodyType.Child, CharacterGender.Male) => kidMaleOffset,
        (CharacterBodyType.Child, _) => kidFemaleOffset,
        _ => babyOffset,
    };
}
