/*
 * Gives the socket a function that picks a position by the body type of the character to which the
 * held thing belongs.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>Grown people, teenagers, children and babies have places of their own in the socket beside it.</summary>
public sealed class WFCCharCustomSocketPositions : WFBehaviour
{
    public bool setAdults = true;
    public Vector2 adultsPositions;
    public bool setTeens = true;
    public Vector2 teensPositions;
    public bool setKids = true;
    public Vector2 kidsPositions;
    public bool setBabies = true;
    public Vector2 babiesPositions;

    /// <summary>
    /// The last case takes every body type not named before it. Without a character controller
    /// above the thing there is no pose, and a group whose flag is off gets none either.
    /// </summary>
    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), thing => thing.Object.FirstAbove<WFECharacterController>()?.bodyType switch
    {
        null => null,
        CharacterBodyType.Baby => Place(setBabies, babiesPositions),
        CharacterBodyType.Child => Place(setKids, kidsPositions),
        CharacterBodyType.Teenager => Place(setTeens, teensPositions),
        _ => Place(setAdults, adultsPositions),
    });

    static SocketPose? Place(bool isSet, Vector2 place) => isSet ? new(place) : null;
}
