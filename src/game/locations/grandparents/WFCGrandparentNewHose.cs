/*
 * Builds a rope of jointed bodies and steers it through three states: swinging, dragged and still.
 * Started makes and ties the parts, lets them fall and has StopMove freeze them later. Pressing
 * the nozzle wakes them and starts the watering checks, and letting go sends it home and plans
 * StopMove again. While canMove is set, LateFrame redraws the lines from the bodies. The water is
 * a separate switch: isOn drives look, particles and sound through ShowWater, and CheckPlants
 * reads it before it waters anything.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>
/// A hose that hangs between its tap and a nozzle, and is dragged over the garden. It is a chain of small bodies that swings
/// until it lies still.
/// </summary>
public sealed class WFCGrandparentNewHose : Behaviour
{
    /// <summary>
    /// All in seconds: until the rope freezes after the start and after a release, then until the
    /// first watering of a drag and between later ones.
    /// </summary>
    const float FirstFall = 5, Swinging = 4, FirstDrops = 2, DropPause = 3;
    const int GrowthSteps = 10, Caps = 5;

    /// <summary>
    /// Shared by all hoses. CheckPlants fills and reads it within one call, so nothing in it may be
    /// relied on afterwards.
    /// </summary>
    static readonly List<Hit> hits = [];

    /// <summary>The tap, and the nozzle that a finger moves.</summary>
    public WFClickableObject? hoseSwitch, hoseDrag;
    public Transform? lineParent, minPosition, maxPosition;
    public SoundClip? waterLoop, grabHoseSound;
    public float loopVolume = 1;
    public int segments, plantGrowSpeed = 15;
    public int hoseDefaultSorting, hoseDragSorting;
    public float distanceBetweenJoints;
    public Transform? hoseDefaultPos;

    /// <summary>Where the water lands, and on what.</summary>
    public LayerBits castMask;
    public Transform? castTarget;
    public float castRadius = 0.6f;
    public WFEInstantiateParticleSystem? waterParticle;

    /// <summary>How it looks while no water runs, and while it does.</summary>
    public SceneObject? closed, spouting;

    /// <summary>The ground.</summary>
    public float minYOffset;
    public bool isOn;
    public float ropeWidth = 0.5f;
    public Color ropeColor;
    public Material? ropeMaterial;
    public float Mass = 1, LinearDrag = 1, AngDrag = 0.02f, GravityScale = 1;
    public PhysicsBody? lineEndBody, lineStartBody;
    /// <summary>
    /// True while the bodies are dynamic; it also decides whether LateFrame redraws.
    /// </summary>
    [Unsaved] public bool canMove;
    /// <summary>
    /// Index i here and in _lines is the same part. Both lists are filled anew at each start, hence
    /// unsaved.
    /// </summary>
    [Unsaved] public List<SceneObject> _lineConnections = [];
    [Unsaved] public List<LineDisplay> _lines = [];

    OwnedSound? soundController, soundControllerLoop;
    InRoom? garden;

    protected override void Started()
    {
        // Comes first, since tying, moving and drawing all index the lists it fills.
        CreateSegments();
        (soundController, soundControllerLoop) = (new(this, grabHoseSound, positional: false), new(this, waterLoop, loop: true, positional: false, volume: loopVolume));
        // Needs the loop sound from the line before, because PlayWater uses it without a null
        // check.
        garden = new(this, _ => PlayWater());
        Touches.Hear(this, hoseSwitch, down: HoseSwitch_OnPointerDown);
        // Without a nozzle the parts stay untied and canMove stays false, so LateFrame never
        // reaches the drawing that takes hoseDrag for granted.
        if (hoseDrag.Live() is not { } handle) return;
        GoBackToPosition();
        Touches.Hear(this, handle, down: HoseDrag_OnPointerDown, hold: HoseDrag_OnPointerDrag, up: HoseDrag_OnPointerUp);
        SetupJoints();
        SetSorting(hoseDefaultSorting);
        // Water that ran last evening runs on.
        ShowWater();
        StartAllMovement();
        CallLater(nameof(StopMove), FirstFall);
    }

    void CreateSegments()
    {
        // From the beginning it hangs between its ends: nothing has to unravel.
        var (begin, end) = ((lineEndBody.Live()?.Transform ?? lineParent!).Position, (lineStartBody.Live()?.Transform ?? lineParent!).Position);
        for (var i = 0; i < segments; i++)
        {
            // Never saved, or a loaded game would hold old parts beside the new ones.
            var part = new SceneObject($"Joint{i}", lineParent!.Object) { NeverSaved = true };
            // Dividing by segments leaves the last link open: of 10 parts, part 0 sits at the
            // beginning and part 9 at nine tenths of the way.
            part.Transform.Position = Vector3.Lerp(begin, end, i / (float)segments);
            var body = part.Add<PhysicsBody>();
            (body.Mass, body.Drag, body.TurningDrag, body.GravityScale) = (Mass, LinearDrag, AngDrag, GravityScale);
            (body.Interpolation, body.Detection) = (Interpolation.Interpolate, CollisionDetection.Continuous);
            _lineConnections.Add(part);
            var line = part.Add<LineDisplay>();
            (line.PointCount, line.UsesWorldSpace, line.Width, line.CapVertices, line.StartColor, line.EndColor) = (2, true, ropeWidth, Caps, ropeColor, ropeColor);
            if (ropeMaterial.Live() != null) line.SharedMaterial = ropeMaterial;
            _lines.Add(line);
        }
    }

    /// <summary>The first part stays at the nozzle, the others follow one another, and the last one is held by the tap.</summary>
    void SetupJoints()
    {
        for (var i = 0; i < segments; i++)
            if (i == 0) Tie(i, lineEndBody, 0, loose: true);
            else Tie(i, Body(i - 1), distanceBetweenJoints, loose: false);
        // The last part thus bears two joints. With 3 parts the ties are 0 to lineEndBody, 1 to 0,
        // 2 to 1 and 2 to lineStartBody.
        Tie(segments - 1, lineStartBody, distanceBetweenJoints, loose: true);
    }

    /// <summary>
    /// A loose tie only limits how far apart the two may get, a firm one keeps them at the
    /// distance. A missing body means no tie.
    /// </summary>
    void Tie(int index, PhysicsBody? to, float distance, bool loose)
    {
        if (to.Live() == null) return;
        var joint = _lineConnections[index].Add<DistanceJoint>();
        (joint.AutoConnectedAnchor, joint.AutoDistance, joint.MaxDistanceOnly) = (false, false, loose);
        (joint.ConnectedBody, joint.Distance) = (to, distance);
    }

    PhysicsBody Body(int index) => _lineConnections[index].First<PhysicsBody>()!;

    protected override void LateFrame()
    {
        if (canMove) UpdateLineSegmentsPositions();
    }

    void UpdateLineSegmentsPositions()
    {
        // Line i runs from part i to the next. With 3 parts: nozzle to 1, 1 to 2, 2 to
        // lineStartBody. Without that body the last line shrinks to a point.
        for (var i = 0; i < segments; i++)
        {
            _lines[i].SetPoint(0, i == 0 ? hoseDrag!.Transform.Position.Flat().At(0) : Above(i));
            _lines[i].SetPoint(1, i < segments - 1 ? Above(i + 1) : (lineStartBody.Live()?.Transform.Position.Flat() ?? Above(i).Flat()).At(0));
        }
    }

    Vector3 Above(int index)
    {
        var place = _lineConnections[index].Transform.Position;
        // Only the drawing is lifted: with minYOffset -3 a body at -3.4 is drawn at -3 but stays
        // where it is.
        return new(place.X, MathF.Max(place.Y, minYOffset), 0);
    }

    void HoseSwitch_OnPointerDown(object sender, Vector2 position) => SwitchWater();

    public void SwitchWater()
    {
        isOn = !isOn;
        ShowWater();
    }

    /// <summary>
    /// Stores the state alone; look, particles and sound follow at the next ShowWater, such as the
    /// one in Started.
    /// </summary>
    public void SwitchWater(bool on) => isOn = on;

    void ShowWater()
    {
        waterParticle.Live()?.Set(isOn);
        OneShown.Either(isOn, spouting, closed);
        PlayWater();
    }

    /// <summary>In the house nobody hears the garden.</summary>
    void PlayWater() => soundControllerLoop!.Set(isOn && garden is { Shows: true });

    void HoseDrag_OnPointerDown(object sender, Vector2 position)
    {
        // Drops a StopMove still waiting from the start or the last release, which would freeze
        // the rope in the hand. It must precede CallEvery, or it would cancel the new checks too.
        CancelCalls();
        soundController!.Set(true);
        SetSorting(hoseDragSorting);
        CallEvery(nameof(CheckPlants), FirstDrops, DropPause);
        StartAllMovement();
    }

    void HoseDrag_OnPointerDrag(object sender, Vector2 position)
    {
        if (hoseDrag.Live() is not { } handle) return;
        // X and Y are limited separately, and a missing corner leaves its side open.
        if (minPosition.Live() is { } least) position = Vector2.Max(position, least.Position.Flat());
        if (maxPosition.Live() is { } most) position = Vector2.Min(position, most.Position.Flat());
        handle.WorldPosition = position;
    }

    void HoseDrag_OnPointerUp(object sender, Vector2 position)
    {
        GoBackToPosition();
        // Checks go on until StopMove cancels them: released after 6 seconds, the hose still
        // waters at 8 and freezes at 10.
        CallLater(nameof(StopMove), Swinging);
        SetSorting(hoseDefaultSorting);
    }

    void SetSorting(int order)
    {
        if (hoseDrag.Live()?.Object.First<SortGroup>() is { } handle) handle.SortingOrder = order;
        // One below the nozzle, so that the rope passes behind it.
        if (lineParent.Live()?.Object.First<SortGroup>() is { } rope) rope.SortingOrder = order - 1;
    }

    void GoBackToPosition()
    {
        if (hoseDrag.Live() is { } handle && hoseDefaultPos.Live() is { } hook) handle.WorldPosition = hook.Position.Flat();
    }

    void StartAllMovement()
    {
        canMove = true;
        for (var i = 0; i < segments; i++) Body(i).Kind = BodyKind.Dynamic;
    }

    /// <summary>It lies still, between the tap and the hook.</summary>
    public void StopMove()
    {
        CancelCalls();
        canMove = false;
        StopAllMovement();
        // StopAllMovement may have shifted parts and LateFrame no longer draws, so the lines need
        // this last update.
        UpdateLineSegmentsPositions();
    }

    void StopAllMovement()
    {
        for (var i = 0; i < segments; i++)
        {
            var place = _lineConnections[i].Transform;
            // Parts that swung past the ends are pulled in, with the tap on the left: for a tap at
            // -2 and a hook at 4, 5 becomes 4 and -3 becomes -2.
            if (hoseDefaultPos.Live() is { } hook && place.Position.X > hook.Position.X) place.Position = place.Position with { X = hook.Position.X };
            else if (hoseSwitch.Live() is { } tap && place.Position.X < tap.WorldPositionX) place.Position = place.Position with { X = tap.WorldPositionX };
            Body(i).Kind = BodyKind.Static;
        }
    }

    public void CheckPlants()
    {
        if (!isOn || castTarget.Live() is not { } target) return;
        // With distance 0 the circle does not travel: it finds what overlaps the target now.
        Probe.Circle(hits, target.Position.Flat(), castRadius, distance: 0, layers: castMask);
        foreach (var hit in hits)
        {
            // A bed must sit on the collider's own object, while a pet may be further up. Each
            // check grows a bed by 10 steps.
            if (hit.Collider!.Object.First<WFESeedHole>() is { } bed)
                for (var i = 0; i < GrowthSteps; i++) bed.Grow();
            else if (hit.Collider.Object.FirstAbove<WFEPetController>() is { } pet) ShowerWater.Wash(pet);
        }
    }
}
