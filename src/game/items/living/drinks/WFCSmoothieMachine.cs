/*
 * Turns the fruit in a cup into a drink when the machine is touched. The socket handlers remember
 * the cup; a touch then checks it, and that check also gathers the fruits and their colour, which
 * the later steps rely on. StartMixing locks, splashes, removes the fruit and begins to fill, and
 * the work run calls FinishMixing when its time is up. That fills up the cup, puts the swirl to
 * rest and lets the splash fade.
 */
namespace Wrenfold.Custom;

/// <summary>A blender that makes a drink in the colour of the fruit in its cup. Without a lid on the cup it splashes.</summary>
public sealed class WFCSmoothieMachine : WFBehaviour
{
    const float FillSpeed = 0.3f, FadeSpeed = 0.5f, Faint = 0.05f;

    /// <summary>What shows on the machine after a mix without a lid.</summary>
    public RObject rSplashRenderer = new();

    /// <summary>What turns in the cup meanwhile.</summary>
    public RObject rRuningAnimation = new();

    /// <summary>Holds the cup.</summary>
    public WFSocket? mixerSocket;

    /// <summary>Lasts as long as a mix.</summary>
    public SoundClip? onSound;

    /// <summary>What the data of a fruit must contain, so that it is mixed.</summary>
    public string[] fruitNames = [];

    readonly OneRun fading;
    WorkRun? mixing;
    WFClickableObject? clickable;
    WFEBottle? smoothieCup;
    WFDraggableObject? smoothieCupDraggable;
    readonly List<WFEFoodItem> fruits = [];
    Color fruitColor;
    WFEObjectAnimation? runningAnimation;
    SpriteDisplay? splashRenderer;

    public WFCSmoothieMachine() => fading = new(this);

    protected override void Started()
    {
        var humming = new OwnedSound(this, onSound);
        // The run lasts as long as the clip, or zero seconds without one, and then calls
        // FinishMixing.
        mixing = new(this, onSound.Live()?.Seconds ?? 0, humming.Set, FinishMixing);
        if (Fill(out clickable)) Touches.Hear(this, clickable, down: HandleOnPointerDown);
        splashRenderer = rSplashRenderer.Target?.First<SpriteDisplay>();
        runningAnimation = rRuningAnimation.Target?.First<WFEObjectAnimation>();
        if (splashRenderer.Live() is { } splash) splash.Color = Color.Clear;
        RestAnimation();
        if (mixerSocket.Live() is { } place)
        {
            Sockets.Hear(this, place, HandleMixerSoketOnReceivedObject, HandleMixerSoketOnRemovedObject);
            // A cup that stands there from the start is taken up by hand, so that the first touch
            // finds it.
            if (place.FirstChild is { } cup) HandleMixerSoketOnReceivedObject(place, cup);
        }
    }

    void HandleMixerSoketOnReceivedObject(object sender, WFDraggableObject draggable) =>
        (smoothieCup, smoothieCupDraggable) = (mixerSocket!.Object.FirstBelow<WFEBottle>(), draggable);

    void HandleMixerSoketOnRemovedObject(object sender, WFDraggableObject draggable) => (smoothieCup, smoothieCupDraggable) = (null, null);

    void HandleOnPointerDown(object sender, Vector2 position)
    {
        // The order matters: CupHasFruit fills the list and sets the colour that StartMixing uses.
        if (MixerHasCup() && CupHasFruit()) StartMixing(CupHasLid());
    }

    bool MixerHasCup() => smoothieCup.Live() != null;

    bool CupHasFruit()
    {
        // Gathered anew at each touch, because the list still has the destroyed fruits of the last
        // mix.
        fruits.Clear();
        if (smoothieCup.Live() is not { } cup) return false;
        foreach (var data in cup.Object.AllBelow<WFEDataHolder>())
            if (IsAcceptedFruit(data) && data.Object.First<WFEFoodItem>() is { } fruit) fruits.Add(fruit);
        fruitColor = GetFruitColor();
        return fruits.Count > 0;
    }

    /// <summary>
    /// One shared name is enough. With no names set, nothing is accepted.
    /// </summary>
    bool IsAcceptedFruit(WFEDataHolder dataHolder) => Array.Exists(fruitNames, dataHolder.strings.Contains);

    /// <summary>Several give what is between them.</summary>
    Color GetFruitColor()
    {
        var mixed = Color.Clear;
        // A running average: the weights 1, 1/2, 1/3 let each fruit count the same. Red values of
        // 0.9, 0.3 and 0 give 0.9, then 0.6, then 0.4. The first weight of 1 leaves nothing of the
        // clear colour.
        for (var i = 0; i < fruits.Count; i++) mixed = Maths.Blend(mixed, fruits[i].eatParticleColor, 1f / (i + 1));
        return mixed;
    }

    /// <summary>
    /// The lid is a draggable that sits in a sensitive target of the cup; an empty target means no
    /// lid.
    /// </summary>
    bool CupHasLid() => smoothieCup.Live()?.Object.FirstBelow<WFSimpleSensitiveTarget>()?.Object.FirstBelow<WFDraggableObject>() != null;

    void StartMixing(bool hasLid)
    {
        // A fade left from the last mix would go on thinning the new splash.
        fading.Stop();
        mixing!.Locks(clickable.Live()?.EventCollider, smoothieCupDraggable.Live()?.Physics.DraggableCollider).Start();
        if (!hasLid && splashRenderer.Live() is { } splash) splash.Color = fruitColor;
        foreach (var fruit in fruits) fruit.DestroyMe();
        // Comes before the swirl is switched on, so it has no frame in the old colour.
        SetAnimationColor();
        if (runningAnimation.Live() is { } swirl)
        {
            swirl.Active = true;
            swirl.PlayTheAnimation();
        }
        // What is in the cup already mixes with it.
        if (smoothieCup!.IsFilled) smoothieCup.Pour(smoothieCup.maxScale / 2);
        // This filling has no end of its own; StopFilling in FinishMixing ends it.
        smoothieCup.FillAll(FillSpeed, fruitColor);
    }

    /// <summary>The fruit is gone already, so the drink is there, also on the next morning.</summary>
    void FinishMixing()
    {
        if (smoothieCup.Live() is { } cup)
        {
            cup.StopFilling();
            // A whole cupful is added, so the result does not hang on how many filling steps the
            // clip left time for.
            cup.Fill(cup.maxScale, fruitColor);
        }
        RestAnimation();
        fading.Start(FadeOutSplashRenderer());
    }

    void RestAnimation()
    {
        if (runningAnimation.Live() is not { } swirl) return;
        swirl.StandStill();
        swirl.Active = false;
    }

    Steps FadeOutSplashRenderer()
    {
        if (splashRenderer.Live() is not { } splash) yield break;
        // Keeps the colour and takes only the opacity to zero; a blend towards Color.Clear could
        // change the tint on the way.
        var clear = splash.Color with { A = 0 };
        // Each step takes a share of what is left, so zero is not reached by blending. From full
        // opacity it falls to 0.05 in about 6 seconds, and the rest is cut off. After a mix with a
        // lid it is clear already and the loop is skipped.
        while (splash.Color.A > Faint)
        {
            splash.Color = Maths.Blend(splash.Color, clear, FadeSpeed * Clock.FrameTime);
            yield return Wait.Frame;
        }
        splash.Color = Color.Clear;
    }

    void SetAnimationColor()
    {
        if (runningAnimation.Live() is not { } swirl) return;
        // The swirl is still switched off here, so inactive pictures must be included.
        foreach (var picture in swirl.Object.AllBelow<SpriteDisplay>(inactiveToo: true)) picture.Color = fruitColor;
    }
}
