/*
 * The switch, an arrival and a check every 5 seconds all lead to Rinse, which starts one
 * RemoveBubbles run for each person under the water. No event tells of leaving: a run goes on
 * until IsHere finds that the bather is no longer a direct child of the place, or until the switch
 * stops it. Pets are washed in CheckShampoo alone.
 */
namespace Wrenfold.Custom.Home;

/// <summary>A shower. Whoever stands under the running water loses foam, make-up and stickers; pets come out clean.</summary>
public sealed class WFCHomeShower : WFBehaviour
{
    const float CheckInterval = 5, RinseInterval = 1, Beside = 0.01f;

    public WFSocket? place;
    public WFClickableObject? switcher;

    /// <summary>Seconds until the foam is gone.</summary>
    public float removeDuration = 1;
    public bool isTurnedOn;
    [Unsaved] public WFECharacterController? character;

    readonly OneRun rinsing;
    /// <summary>
    /// Holds whoever has a run going. Rinse adds them; the end of RemoveBubbles or the switch takes
    /// them out.
    /// </summary>
    readonly HashSet<WFECharacterController> bathers = [];

    public WFCHomeShower() => rinsing = new(this);

    protected override void Started()
    {
        if (place.Live() == null) Refuse("place");
        else if (switcher.Live() == null) Refuse("switcher");
        else
        {
            Touches.Hear(this, switcher, down: Switcher_OnPointerDown);
            Sockets.Hear(this, place, Place_OnReceivedObject);
            CallEvery(nameof(CheckShampoo), CheckInterval, CheckInterval);
        }
    }

    void Refuse(string missing)
    {
        WFCDebugLogDisplayer.OwnPrinter($"{Name} WFCHomeShower has no {missing}. Script turns off.", this);
        Enabled = false;
    }

    void Switcher_OnPointerDown(object sender, Vector2 position)
    {
        isTurnedOn = !isTurnedOn;
        if (isTurnedOn)
            foreach (var bather in place!.Object.AllBelow<WFECharacterController>()) Rinse(bather);
        else
        {
            rinsing.Stop();
            // A stopped run never reaches its own Remove, so without this Rinse would pass over
            // the same people when the water runs again.
            bathers.Clear();
        }
    }

    void Place_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (isTurnedOn && draggable.Object.First<WFECharacterController>() is { } bather) Rinse(bather);
    }

    public void CheckShampoo()
    {
        // Also finds a first child who was there when the scene began with the water on, as
        // Started rinses nobody itself.
        if (!isTurnedOn || place!.FirstChild is not { } bather || !IsHere(bather)) return;
        var (person, pet) = (bather.Object.First<WFECharacterController>(), bather.Object.First<WFEPetController>());
        if (person == null && pet == null) return;
        character = person;
        ShowerWater.Sparkle(bather.Object);
        if (person != null) Rinse(person);
        if (pet != null) ShowerWater.Wash(pet);
    }

    /// <summary>Once for each, however often it is asked for.</summary>
    void Rinse(WFECharacterController bather)
    {
        if (bathers.Add(bather)) rinsing.Start(RemoveBubbles(bather), WhileRunning.Beside);
    }

    Steps RemoveBubbles(WFECharacterController bather)
    {
        while (IsHere(bather))
        {
            // Waits about removeDuration at most, and not at all without foam, so a clean bather
            // goes straight on to the face.
            var end = Clock.Now + removeDuration;
            while (Clock.Now < end && IsHere(bather) && bather.hasShampooPS) yield return Wait.Frame;
            if (!IsHere(bather)) break;
            // Further left than this nothing is washed: with the place at x 3, 2.995 counts and
            // 2.98 does not. Such a bather is looked at again a second later.
            if (bather.WorldPositionX >= place!.WorldPositionX - Beside)
            {
                // A hat keeps the water off.
                if (bather.hasShampooPS && bather.socketData.hat.Live() is not { Count: > 0 }) bather.removeShampooPS();
                ShowerWater.WashFace(bather);
            }
            yield return RinseInterval;
        }
        bathers.Remove(bather);
    }

    /// <summary>And not in the tray, while the room is out of view.</summary>
    bool IsHere(WFBehaviour bather) => bather.Live() != null && bather.Transform.Parent == place!.Transform;
}
