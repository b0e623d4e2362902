/*
 * Resets the state machine of outfits on the mannequins below this object, babies left out: those
 * already worn at the start, and each one a listed socket reports later.
 */
namespace Wrenfold.Custom.Hospital;

/// <summary>Whatever its shop dummies put on is as it was when it was new.</summary>
public sealed class WFCHospitalSetPregnant : WFBehaviour
{
    [Unsaved] public List<WFSocket> sockets = [];

    protected override void Started()
    {
        sockets.Clear();
        foreach (var dummy in Object.AllBelow<WFECharacterMannequin>(inactiveToo: true))
        {
            if (dummy.bodyType == CharacterBodyType.Baby || dummy.socketData.outfit.Live() is not { } place) continue;
            sockets.Add(place);
            if (place.FirstChild is { } worn) SetCloth(worn);
            Sockets.Hear(this, place, HandleRecieve);
        }
    }

    public void SetCloth(WFDraggableObject outfit)
    {
        if (outfit.Object.First<ContentMachine>() is not { } machine) return;
        machine.Send("isFalse");
        // Comes after the event, so State 1 is asked for last, wherever "isFalse" led. Outfits
        // without a machine never get here.
        machine.GoTo("State 1");
    }

    void HandleRecieve(object sender, WFDraggableObject outfit) => SetCloth(outfit);
}
