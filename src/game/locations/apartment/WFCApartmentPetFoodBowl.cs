/*
 * Counts bites and shows the full bowl at 0, the half one at 1 and neither from 2 on. Started
 * joins the socket of each picture, so a pet that comes over one ends up in Bite. The second bite
 * starts the refill, whose callback sets the count back to 0 and shows the full bowl again.
 */
namespace Wrenfold.Custom.Apartment;

/// <summary>A pet that is brought to it takes a bite: after two it is empty, and later somebody has filled it again.</summary>
public sealed class WFCApartmentPetFoodBowl : WFBehaviour
{
    const float BiteTime = 1, UntilFilled = 60;

    public SoundClip? eatingSound;

    /// <summary>How often somebody has eaten from it.</summary>
    public int bites;

    [Unsaved] public SceneObject? full, half;

    readonly WorkLock work;
    WFSocket? fullSocket, halfSocket;
    BackLater? filling;

    public WFCApartmentPetFoodBowl() => work = new(this);

    protected override void Started()
    {
        (full, half) = (Transform.Children[0].Object, Transform.Children[1].Object);
        fullSocket = Join(full);
        halfSocket = Join(half);
        // A bowl that starts with 2 bites is handed over as empty, so it is not taken for a fresh
        // one.
        filling = new(this, UntilFilled, bites > 1, empty =>
        {
            if (!empty && bites > 1) bites = 0;
            Show();
        });
    }

    WFSocket? Join(SceneObject food)
    {
        // Inactive ones count too, since at most one of the two pictures is active at a time.
        if (food.FirstBelow<WFSocket>(inactiveToo: true) is not { } place) return null;
        Sockets.HearOver(this, place, enter: Bite);
        Sockets.Hear(this, place, before: Refuse);
        return place;
    }

    /// <summary>
    /// Turned away before the socket takes it: a pet eats by being held over the bowl and is never
    /// kept in it.
    /// </summary>
    void Refuse(object sender, WFDraggableObject pet) => ((WFSocket)sender).RemoveOnBeforeRecieveObject(pet);

    void Bite(object sender, WFDraggableObject pet, Vector2 position)
    {
        WFSoundManager.Instance?.Play(eatingSound);
        bites++;
        work.For(BiteTime, fullSocket, halfSocket);
        if (bites > 1) filling!.Go();
        else Show();
    }

    void Show()
    {
        full!.Active = bites == 0;
        half!.Active = bites == 1;
    }
}
