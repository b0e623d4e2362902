/*
 * Switching on starts YMove, which each frame looks for lawn under firstWheel, moves left if there
 * is some, and cuts the listed patches under betweenWheels. When no lawn is found, it switches the
 * mower off through the same toggle that a tap uses, so flag, handle animation, sound and routine
 * change together. Each cut patch gets its own GrowBack, which runs on the game manager and shows
 * it long again after regenTime.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Switched on, it drives to the left as far as the lawn goes, and cuts the grass under it. That grows again.</summary>
public sealed class WFCGrandparentsLawnMower : WFBehaviour
{
    const float Step = 0.02f;

    [Record]
    public sealed class GrassSubClass
    {
        public RObject grass = new();
        public bool hasBeenCut;
    }

    /// <summary>
    /// Shared by all mowers and filled anew by each probe, so the hits must be used up before the
    /// next probe or yield.
    /// </summary>
    static readonly List<Hit> hits = [];

    public List<GrassSubClass> grasses = [];

    /// <summary>Seconds until cut grass is long again.</summary>
    public float regenTime;
    public SoundClip? lawnMowerSound;
    public WFClickableObject? switchHandle, handleHandle;

    /// <summary>Under the front wheel, and under the blade.</summary>
    public Transform? firstWheel, betweenWheels;
    [Unsaved] public bool switcherIsOn, handleIsOn, canMove;

    OwnedSound? lawnMowerSoundAc;
    Routine? mowerMover;

    protected override void Started()
    {
        lawnMowerSoundAc = new(this, lawnMowerSound, loop: true);
        Taps.Hear(this, switchHandle, HandleSwitcher);
        Taps.Hear(this, handleHandle, HandleHandler);
        Touches.Hear(this, Object.First<WFDraggableObject>(), down: HandleMouseDownLawnMower);
        SaveCare.Of(this).Settle(SwitchOff);
        // What was cut yesterday has not grown overnight.
        foreach (var patch in grasses) WFGameManager.Instance?.Run(GrowBack(patch));
    }

    void HandleMouseDownLawnMower(object sender, Vector2 position) => SwitchOff();

    void SwitchOff()
    {
        // HandleSwitcher is a toggle: called while the mower is off, it would start it.
        if (switcherIsOn) HandleSwitcher();
    }

    public void HandleSwitcher()
    {
        switcherIsOn = canMove = !switcherIsOn;
        switchHandle.Live()?.Object.First<AnimatorComponent>()?.Play(switcherIsOn ? "On" : "Off");
        lawnMowerSoundAc!.Set(switcherIsOn);
        // Ends the earlier drive first, so that two routines never move the mower together.
        mowerMover?.Stop();
        if (switcherIsOn) mowerMover = Run(YMove());
    }

    void HandleHandler()
    {
        handleIsOn = !handleIsOn;
        handleHandle.Live()?.Object.First<AnimatorComponent>()?.Play(handleIsOn ? "On" : "Off");
    }

    Steps YMove()
    {
        while (canMove)
        {
            // Lawn has to be found anew each frame. Without a hit the blade is still probed once
            // more, then the loop ends.
            canMove = false;
            Probe.Point(hits, firstWheel!.Position.Flat(), PhysicsLayer.InteractiveMask);
            foreach (var hit in hits)
            {
                if (!hit.Collider!.Name.Contains("GrassLayer")) continue;
                canMove = true;
                // The step is per frame: with one lawn collider under the wheel, 60 frames move it
                // 1.2 units.
                WorldPositionX -= Step;
            }
            Probe.Point(hits, betweenWheels!.Position.Flat(), PhysicsLayer.InteractiveMask);
            foreach (var hit in hits)
                if (FindIt(hit.Collider!) is { hasBeenCut: false } patch) Cut(patch);
            yield return Wait.Frame;
        }
        SwitchOff();
    }

    void Cut(GrassSubClass patch)
    {
        // Marks the patch as cut at once, so the next frames over it start no second GrowBack.
        Show(patch, isLong: false);
        // It grows also while nobody looks.
        WFGameManager.Instance?.Run(GrowBack(patch));
    }

    public bool isPartOFList(Collider grass) => FindIt(grass) != null;

    /// <summary>
    /// The name is tested first, then the identifier's ID is compared with the listed patches.
    /// Anything else gives null, which the blade passes over.
    /// </summary>
    public GrassSubClass? FindIt(Collider grass) =>
        grass.Name.Contains("Grass1") && grass.Object.First<WFIdentifier>() is { } identity ? grasses.Find(patch => patch.grass.ID == identity.ID) : null;

    Steps GrowBack(GrassSubClass patch)
    {
        yield return regenTime;
        Show(patch, isLong: true);
    }

    /// <summary>
    /// The flag changes even if the target is not there. A target needs two children with a
    /// SpriteDisplay each, the long grass first and the cut grass second.
    /// </summary>
    static void Show(GrassSubClass patch, bool isLong)
    {
        patch.hasBeenCut = !isLong;
        if (patch.grass.Target is not { } grass) return;
        grass.Transform.Children[0].Object.First<SpriteDisplay>()!.Enabled = isLong;
        grass.Transform.Children[1].Object.First<SpriteDisplay>()!.Enabled = !isLong;
    }
}
