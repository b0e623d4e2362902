namespace Wrenfold.Custom;

/// <summary>Small people sit higher, so that they look over the table.</summary>
public sealed class WFCSetCharacterInSocket : WFBehaviour
{
    public Vector2 adultMaleOffset, adultFemaleOffset, teenMaleOffset, teenFemaleOffset, kidMaleOffset, kidFemaleOffset, babyOffset;
    WFSocket? socket;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        socket.OnReceivedObject += Shift;
        // The socket has just put them where it puts everybody, where it has an anchor.
        var placed = new Vector2(socket.GoToAnchorX ? 1 : 0, socket.GoToAnchorY ? 1 : 0);
        foreach (var held in socket.DraggablesList) held.LocalPosition += OffsetOf(held) * placed;
    }

    protected override void Removed()
    {
        if (socket.Live() is { } place) place.OnReceivedObject -= Shift;
    }

    void Shift(object sender, WFDraggableObject thing) => thing.LocalPosition += OffsetOf(thing);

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
