/*
 * Refuses people by body type and gender, by adding a test to a socket, a draggable thing or both,
 * whichever is found at the start. The socket's test looks at the person being put in, the thing's
 * test at the person whose socket it is over. Both end in IgnoreCharacter.
 */
namespace Wrenfold.Extensions;

/// <summary>Lets only some kinds of people into a socket, or only them have a thing.</summary>
public sealed class WFEAllowCharacter : WFBehaviour
{
    public bool adultMale, adultFemale, teenMale, teenFemale, kidMale, kidFemale, baby;
    WFSocket? socket;
    WFDraggableObject? draggable;

    protected override void Started()
    {
        if (Fill(out socket))
        {
            socket.draggableIgnoreInterogations += IgnoreDraggable;
            AtEnd(() => socket.draggableIgnoreInterogations -= IgnoreDraggable);
        }
        if (Fill(out draggable))
        {
            draggable.socketIgnoreInterogations += IgnoreSocket;
            AtEnd(() => draggable.socketIgnoreInterogations -= IgnoreSocket);
        }
    }

    /// <summary>
    /// True means refused, so the ticked kinds are turned round: with only kidMale set, a male
    /// child gives false and everybody else true. Babies count whatever their gender, and a pair
    /// not listed is refused.
    /// </summary>
    public bool IgnoreCharacter(WFECharacterController character) => !((character.bodyType, character.gender) switch
    {
        (CharacterBodyType.Baby, _) => baby,
        (CharacterBodyType.Adult, CharacterGender.Male) => adultMale,
        (CharacterBodyType.Adult, CharacterGender.Female) => adultFemale,
        (CharacterBodyType.Teenager, CharacterGender.Male) => teenMale,
        (CharacterBodyType.Teenager, CharacterGender.Female) => teenFemale,
        (CharacterBodyType.Child, CharacterGender.Male) => kidMale,
        (CharacterBodyType.Child, CharacterGender.Female) => kidFemale,
        _ => false,
    });

    /// <summary>
    /// A socket that belongs to no person is not refused.
    /// </summary>
    public bool IgnoreSocket(WFSocket over) => over.Object.FirstAbove<WFECharacterController>() is { } wearer && IgnoreCharacter(wearer);

    public bool IgnoreDraggable(WFDraggableObject thing, Vector2 position) =>
        !socket!.AcceptMultipleObjects && socket.Count > socket.maxAcceptedItems
        || thing.Object.First<WFECharacterController>() is { } person && IgnoreCharacter(person);
}
