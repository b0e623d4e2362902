/*
 * Shows the coat of the dog or cat in the socket on three preview sprites and puts a chosen
 * pattern on the pet itself. HandleReceivedObj fills the preview from the pet's standing sprites,
 * Browse changes only current and the preview, and the down arrow starts FadingInPattern, which
 * changes the pet. Nearly everything reads pet, which is set from arrival to removal, so the
 * arrows do nothing unless isSmthInSocket is true.
 */
namespace Wrenfold.Custom.Petstore;

/// <summary>
/// Gives a dog or a cat a new coat. Two arrows choose among the patterns of its kind, which show on the front; the third
/// one wishes the pattern on.
/// </summary>
public sealed class WFCPetstorePatternChanger : WFBehaviour
{
    const float FadeTime = 0.3f;
    /// <summary>
    /// These index the pet's standSprites and its bodyRenderers alike, so both must keep this
    /// order.
    /// </summary>
    const int Body = 0, Pattern = 1, Front = 2;

    [Record]
    public sealed class sitandstandPatterns
    {
        public Sprite? sitPattern, standPattern;
    }

    /// <summary>Where the preview of one kind lies.</summary>
    [Record]
    public struct PatternAndBodyPos
    {
        public Vector2 patternPos, bodyPos;
    }

    public List<sitandstandPatterns> catPatterns = [], dogPatterns = [];
    public PatternAndBodyPos dog, cat;

    /// <summary>The preview.</summary>
    public SpriteDisplay? catBodyPattern, pattern, body;
    public WFClickableObject? leftArrow, rightArrow, downArrow;

    /// <summary>Which pattern shows.</summary>
    [Unsaved] public int current;
    [Unsaved] public bool isSmthInSocket;
    public WFSocket? socket;
    public WFEInstantiateParticleSystem? stars;
    public SoundClip? sound;

    readonly OneRun fading;
    WFEPetController? pet;

    public WFCPetstorePatternChanger() => fading = new(this);

    /// <summary>
    /// Needs a pet. Whatever is not a cat counts as a dog, which holds because IsServed admits only
    /// these two.
    /// </summary>
    List<sitandstandPatterns> Patterns => pet!.bodyType == WFEPetController.PetBodyType.Cat ? catPatterns : dogPatterns;

    protected override void Started()
    {
        Show(false);
        Taps.Hear(this, leftArrow, () => Browse(-1));
        Taps.Hear(this, rightArrow, () => Browse(1));
        Taps.Hear(this, downArrow, () =>
        {
            if (isSmthInSocket) fading.Start(FadingInPattern(Patterns[current]));
        });
        WhileHeld.In(this, socket, HandleReceivedObj, _ => HandleRemovedObj(), IsServed);
        // The pet can outlive this object, so its event must not keep a handler here.
        AtEnd(Forget);
        SaveCare.Of(this).Settle(EndFade);
    }

    static bool IsServed(WFDraggableObject guest) => guest.Object.First<WFEPetController>() is { bodyType: WFEPetController.PetBodyType.Dog or WFEPetController.PetBodyType.Cat };

    void HandleReceivedObj(WFDraggableObject guest)
    {
        pet = guest.Object.First<WFEPetController>()!;
        pet.OnChangeColor += Pet_OnChangeColor;
        // Browsing starts from the pattern the pet already wears.
        current = CurrentSpriteIndex(pet.visualData.standSprites[Pattern], Patterns);
        var places = pet.bodyType == WFEPetController.PetBodyType.Cat ? cat : dog;
        Put(body, pet.visualData.standSprites[Body], places.bodyPos);
        Put(catBodyPattern, pet.visualData.standSprites[Front], places.bodyPos);
        Put(pattern, Patterns[current].standPattern, places.patternPos);
        // Called by hand once, since the event tells only of later changes.
        Pet_OnChangeColor(pet);
        Show(true);
    }

    void HandleRemovedObj()
    {
        // The fade has to end before Forget clears pet, or the pet would leave with a half
        // transparent pattern.
        EndFade();
        Forget();
        Show(false);
    }

    void Forget()
    {
        if (pet.Live() is { } left) left.OnChangeColor -= Pet_OnChangeColor;
        pet = null;
    }

    /// <summary>The last one, for a pattern that is not in the list.</summary>
    static int CurrentSpriteIndex(Sprite? sprite, List<sitandstandPatterns> list) =>
        list.FindIndex(one => one.standPattern == sprite) is >= 0 and var known ? known : list.Count - 1;

    void Browse(int step)
    {
        if (!isSmthInSocket) return;
        var ring = new Ring(Patterns.Count);
        current = step > 0 ? ring.Next(current) : ring.Previous(current);
        pattern!.Sprite = Patterns[current].standPattern;
    }

    /// <summary>Somebody dyes it while it sits there.</summary>
    void Pet_OnChangeColor(object sender)
    {
        var coat = pet!.visualData.bodyRenderers;
        body.Live()?.Color = coat[Body].Color;
        catBodyPattern.Live()?.Color = coat[Front].Color;
        // The pet's own pattern may be in the middle of a fade, so the preview takes its colour
        // but stays opaque.
        pattern.Live()?.Color = coat[Pattern].Color with { A = 1 };
    }

    static void Put(SpriteDisplay? preview, Sprite? picture, Vector2 place)
    {
        if (preview.Live() is not { } shown) return;
        shown.Sprite = picture;
        shown.Transform.LocalPosition = place.At(0);
    }

    void Show(bool on)
    {
        isSmthInSocket = on;
        foreach (var preview in (SpriteDisplay?[])[body, pattern, catBodyPattern]) preview.Live()?.Enabled = on;
    }

    Steps FadingInPattern(sitandstandPatterns chosen)
    {
        var coat = pet!.visualData.bodyRenderers[Pattern];
        // The new pattern is applied before the loop, whose first step makes it invisible; from
        // there it fades in.
        pet.ApplyPatterns(chosen.sitPattern, chosen.standPattern);
        pet.ChangeState(CharState.Standing, true);
        stars.Live()?.Play();
        WFSoundManager.Instance?.Play(sound);
        // At 60 frames a second each step adds about 0.056, so the fade takes some 18 frames. The
        // last share drawn is below 1, and EndFade makes up the rest.
        for (var share = 0f; share < 1; share += Clock.FrameTime / FadeTime)
        {
            coat.Color = coat.Color with { A = share };
            yield return Wait.Frame;
        }
        EndFade();
    }

    /// <summary>Nobody goes home half dressed.</summary>
    void EndFade()
    {
        // The run is stopped first, so that no later frame can lower the alpha again. This also
        // serves removal and saving, when the fade may be half done or no pet may be there.
        fading.Stop();
        if (pet.Live()?.visualData.bodyRenderers[Pattern] is { } coat) coat.Color = coat.Color with { A = 1 };
    }
}
