namespace Wrenfold.Extensions;

/// <summary>A bucket that is filled in steps. Full, it turns over and leaves a shape of sand beside it.</summary>
public sealed class WFEFillAndSpawn : WFInteractive
{
    public enum ReactionType { Tap, Extarnal }

    const float SamePlace = 0.1f;

    /// <summary>It begins to turn over.</summary>
    public event Delegate? OnSpawned;

    public string id = "";

    /// <summary>How full it is: which of the pictures shows.</summary>
    public int state;
    public SpriteDisplay[] states = [];
    public ReactionType stateChangeBy;

    /// <summary>What is copied for each shape.</summary>
    public SceneObject? spawnObject;

    /// <summary>Where the shape stands, seen from the bucket.</summary>
    public Vector2 offset;

    /// <summary>How long the bucket shows its shape before it swings back.</summary>
    public float spawnPause;
    public ReactionType spawnBy;
    public float animationLength = 1, animationStrength = 1;
    public Curve? animationX, animationY;

    /// <summary>The pictures of the turn.</summary>
    public SpriteDisplay[] animationStates = [];
    [Unsaved] public SceneObject? spawnedObject;
    [Unsaved] public Routine? coSpawn;
    [Unsaved] public WFDraggableObject? draggable;
    [Unsaved] public Vector2 oPos;
    SceneObject? latest;

    bool IsFull => state >= states.Length - 1;

    float TimePerFrame => animationLength / animationStates.Length * 0.5f;

    protected override void Started()
    {
        if (Fill(out draggable)) Things.Hear(this, draggable, gone: BecomeEmpty);
        if (spawnObject.Live() is { } shape) shape.Active = false;
        SaveCare.Of(this).Settle(BeforeSave).Refresh(_ => SetState(-1));
    }

    void BecomeEmpty(object sender) => SetState(0);

    protected override void OnTapped(object sender, Vector2 position)
    {
        base.OnTapped(sender, position);
        Log.Info($"state: {!IsFull} / falling: {draggable.Live()?.IsFalling} / socket: {Object.FirstAbove<WFSocket>()}", this);
        if (spawnBy == ReactionType.Tap) Spawn();
        if (stateChangeBy == ReactionType.Tap) AdvanceState();
    }

    /// <param name="state">-1 shows the present one.</param>
    public void SetState(int state)
    {
        if (state != -1) this.state = state;
        Show(states, this.state);
    }

    public void AdvanceState()
    {
        if (coSpawn == null) SetState(Math.Min(state + 1, states.Length - 1));
    }

    public void SetAnimationState(int state) => Show(animationStates, Math.Clamp(state, 0, Math.Max(0, animationStates.Length - 1)));

    static void Show(SpriteDisplay[] pictures, int shown)
    {
        for (var i = 0; i < pictures.Length; i++)
            if (pictures[i].Live() is { } picture) picture.Enabled = i == shown;
    }

    /// <summary>Turns it over, if it is full and stands on something dry.</summary>
    public void Spawn()
    {
        if (coSpawn != null || !IsFull || draggable.Live() is not { IsFalling: false } || Object.FirstAbove<WFSocket>() != null || IsInWater) return;
        coSpawn = Run(TurnOver());
    }

    bool IsInWater => Object.FirstAbove<Custom.WFCWater>() != null;

    Steps TurnOver()
    {
        float timer = 0, frameTimer = 0;
        var frame = 0;
        oPos = WorldPosition;
        EnableDisable(false);
        OnSpawned?.Invoke(this);
        for (; timer < animationLength * 0.5f; timer += Clock.FrameTime)
        {
            Animate(timer / animationLength);
            NextFrame(1);
            yield return Wait.Frame;
        }

        Animate(0.5f);
        SetState(0);
        frameTimer = 0;
        frame--;
        SpawnObject();
        yield return spawnPause;
        spawnedObject = null;
        yield return Wait.Frame;
        Log.Info("i'm going back", this);

        for (; timer < animationLength; timer += Clock.FrameTime)
        {
            NextFrame(-1);
            Animate(timer / animationLength);
            yield return Wait.Frame;
        }
        StandAgain();
        Log.Info("i finished", this);

        void NextFrame(int step)
        {
            if (animationStates.Length == 0) return;
            frameTimer += Clock.FrameTime;
            if (frameTimer < TimePerFrame) return;
            frame += step;
            frameTimer -= TimePerFrame;
            SetAnimationState(frame);
        }
    }

    /// <summary>Where it stood before, or it would wander off a little with each shape.</summary>
    void StandAgain()
    {
        coSpawn = null;
        WorldPosition = oPos;
        EnableDisable(true);
        draggable.Live()?.DropSilently();
    }

    public void EnableDisable(bool active)
    {
        if (draggable.Live() is { } thing) thing.Physics.Simulated = active;
    }

    public void Animate(float t) =>
        WorldPosition = oPos + new Vector2(animationX?.At(t) ?? 0, animationY?.At(t) ?? 0) * animationStrength;

    /// <summary>Leaves a shape beside it, in order with what else stands there.</summary>
    public void SpawnObject()
    {
        if (spawnObject.Live() is not { } template) return;
        var shape = template.Copy(Object.Parent);
        (shape.Name, shape.NeverSaved) = ("SAND SHAPE", true);
        shape.Transform.Position = WorldPosition3 + offset.At(0);
        shape.Active = true;
        // One pat flattens all that stands there.
        if (latest.Live() is { } former && Vector2.Distance(former.Transform.Position.Flat(), shape.Transform.Position.Flat()) < SamePlace) former.Remove();
        spawnedObject = latest = shape;

        var group = shape.First<SortGroup>();
        var picture = shape.FirstBelow<SpriteDisplay>(inactiveToo: true);
        if (Object.Parent?.First<WFPlacementCollider>() is { Collider: EdgeCollider or BoxCollider, OrdersByPlace: true } surface)
        {
            shape.Transform.SiblingIndex = Transform.SiblingIndex;
            Sort(picture, shape.Transform.SiblingIndex + 1);
            Sort(group, shape.Transform.SiblingIndex + 1);
            if (surface.SortingGroup is { } all) all.SortingLayer = SortingLayer.S_INTERACTIVE;
            surface.UpdateOrdering();
            return;
        }
        Sort(group ?? (Layered?)picture, WFUtilities.GetOrderByY(WFUtilities.CalculateBoundsFromRenderers(shape).yMin));
    }

    static void Sort(Layered? pictures, int order)
    {
        if (pictures != null) (pictures.SortingLayer, pictures.SortingOrder) = (SortingLayer.S_INTERACTIVE, order);
    }

    /// <summary>A bucket that turns over when the game closes stands on its place again.</summary>
    public void BeforeSave()
    {
        if (coSpawn == null) return;
        StopAll();
        SetAnimationState(0);
        StandAgain();
    }
}
