namespace Wrenfold.Extensions;

/// <summary>
/// Whoever drinks it up turns into the thing that hides inside. After a while, before every save, and when that thing is thrown
/// away, they are themselves again. A parachute protects.
/// </summary>
public sealed class WFEPotion : WFBehaviour
{
    const float Lasts = 120;

    public WFEInstantiateParticleSystem? particle;

    /// <summary>The drink, what people turn into, and where that waits meanwhile.</summary>
    [Unsaved] public WFEFoodItem? potion;
    [Unsaved] public WFDraggableObject? objectToSpawn;
    [Unsaved] public Transform? parentPotion;

    /// <summary>Who drinks, and who has.</summary>
    [Unsaved] public WFECharacterController? characterToHide, hiddenCharacter;

    readonly OneRun spell;
    readonly WorkLock gone;
    WFDraggableObject? bottle;

    public WFEPotion() => (spell, gone) = (new(this), new(this));

    protected override void Started()
    {
        parentPotion = Transform;
        if (Transform.Children.Count > 1) objectToSpawn = Transform.Children[1].Object.First<WFDraggableObject>();
        if (!Fill(out bottle) || !Fill(out potion)) return;
        Things.Hear(this, objectToSpawn, gone: HandleThrownAway);
        potion.OnConsumed += HandleConsumed;
        bottle.OnOverHoverHold += HandleHoverDrag;
        AtEnd(() =>
        {
            potion.OnConsumed -= HandleConsumed;
            bottle.OnOverHoverHold -= HandleHoverDrag;
        });
        SaveCare.Of(this).Settle(ReEnableCharacter);
    }

    /// <summary>Nobody turns into anything because the cat on their arm drinks.</summary>
    void HandleHoverDrag(object sender, WFHovering hover) => characterToHide = hover.Object.FirstAbove<Creature>() as WFECharacterController;

    /// <summary>It works on people only. Whoever else drinks it leaves an empty bottle.</summary>
    void HandleConsumed(object sender)
    {
        if (characterToHide.Live() is { } drinker && drinker.socketData.accesory.Live()?.FirstChild?.Name.Contains("parachute") != true) TransformCharacter(sender);
        else bottle!.DestroyMe();
    }

    public void TransformCharacter(object sender)
    {
        if (objectToSpawn.Live() is not { } animal || characterToHide.Live() is not { } drinker) return;
        var person = drinker.DraggableObject;
        foreach (var hand in drinker.socketData.Hands) hand.DiscardAll();
        if (person.CurrentSocketParent is { } seat) seat.Discard(person);
        WFCameraManager.Instance?.DropDraggable(person);
        WFCameraManager.Instance?.DropDraggable(bottle!);
        // It may have fallen into the drinker's hand, and would be hidden with them.
        bottle!.CurrentSocketParent?.Discard(bottle);
        ShowSmoke(drinker.WorldPosition);
        drinker.HideCharacter();
        hiddenCharacter = drinker;

        WFUtilities.FreeTransform(animal.Object);
        animal.Active = true;
        animal.WorldPosition = bottle!.WorldPosition;
        animal.BeginDrop();
        HideShowPotion(false);
        spell.Start(ReEnableCharacterWithTimer());
    }

    void HideShowPotion(bool status)
    {
        bottle!.Sprites!.Active = status;
        if (status) gone.Release();
        else gone.Take(bottle.Physics.DraggableCollider, bottle.Physics.SupportCollider, bottle.Physics.Body);
    }

    Steps ReEnableCharacterWithTimer()
    {
        yield return Lasts;
        ReEnableCharacter();
    }

    /// <summary>They stand where the animal is, wherever it has got to.</summary>
    public void ReEnableCharacter()
    {
        if (hiddenCharacter.Live() is not { } back || objectToSpawn.Live() is not { } animal) return;
        spell.Stop();
        hiddenCharacter = characterToHide = null;
        WFCameraManager.Instance?.DropDraggable(animal);
        animal.CurrentSocketParent?.Remove(animal);
        var (place, foot) = animal.Object.IsShown ? (animal.WorldPositionX, animal.Physics.getLowestPoint().Y) : (bottle!.WorldPositionX, bottle.WorldPositionY);
        ShowSmoke(animal.WorldPosition);
        animal.Object.First<ContentMachine>()?.Send("event1");
        WFUtilities.SetParent(animal.Object, parentPotion!.Object);
        animal.LocalPosition = Vector2.Zero;
        animal.Active = false;

        back.ShowCharacter();
        back.WorldPosition = new(place, foot + back.WorldPositionY - back.DraggableObject.Physics.getLowestPoint().Y);
        back.DraggableObject.BeginDrop();
        HideShowPotion(true);
        bottle!.DestroyMe();
    }

    void HandleThrownAway(object sender) => ReEnableCharacter();

    public void FixReEnableCharacter()
    {
        if (hiddenCharacter.Live() is { } back && !back.DraggableObject.HaveASocketParent()) ReEnableCharacter();
    }

    /// <summary>Apart from the bottle, which is hidden in the same moment.</summary>
    void ShowSmoke(Vector2 place)
    {
        if (particle.Live()?.particleSys.Live() is { } smoke) PassingCopy.Show(smoke.Object, place.At(0), life: smoke.Duration + smoke.Lifetime);
    }
}
