namespace Wrenfold.Custom.BeautyContest;

/// <summary>
/// A hatbox that lifts people and things out of the prop room, and through a trap door onto the stage. There is one, and it
/// belongs to the room where it is. In either room a button sends it off or calls it.
/// </summary>
public sealed class WFCBeautyContestElevator : WFBehaviour
{
    /// <summary>How high the drawn legs reach.</summary>
    const float LegHeight = 4.9f;

    public float elevatorMoveDurationProp = 2.5f, elevatorMoveDurationStage = 2;

    /// <summary>The box with its floor and its place for people.</summary>
    public RObject rElevatorContents = new();

    /// <summary>Where it stands in either room, and where it is out of view from there.</summary>
    public RObject rElevatorContentsPlaceholderStage = new(), rElevatorContentsPlaceholderProp = new();
    public Vector2 elevatorPositionDownStage = new(0, -5.2f), elevatorPositionUpProp = new(0, 6.8f);

    /// <summary>Ways through the trap door for those who follow.</summary>
    public RObject goToStage = new(), goToProp = new();
    public RComponent rButtonProproom = new(), rButtonStage = new();
    public Transform? legs;
    public SoundClip? sound;

    /// <summary>What lies on the floor of the box, held fast on the way.</summary>
    readonly List<WFDraggableObject> cargo = [];
    readonly OneRun moving;
    bool isUp;

    public WFCBeautyContestElevator() => moving = new(this);

    SceneObject? Contents => rElevatorContents.Target;

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() =>
        {
            if (!moving.IsRunning) return;
            moving.Stop();
            DoneMoving();
        });
        RefWait.When(this, Join, rElevatorContents, rElevatorContentsPlaceholderStage, rElevatorContentsPlaceholderProp, goToStage, goToProp, rButtonProproom, rButtonStage);
    }

    void Join()
    {
        isUp = Contents!.Transform.IsWithin(rElevatorContentsPlaceholderStage.Target!.Transform);
        DoneMoving();
        Taps.Hear(this, rButtonStage.GetTarget<WFClickableObject>(), () => MoveElevator(true));
        Taps.Hear(this, rButtonProproom.GetTarget<WFClickableObject>(), () => MoveElevator(false));
    }

    /// <param name="atStage">It moves where somebody looks, and is in the other room at once.</param>
    void MoveElevator(bool atStage)
    {
        if (moving.IsRunning) return;
        isUp = !isUp;
        moving.Start(YMove(atStage));
    }

    Steps YMove(bool atStage)
    {
        WFSoundManager.Instance?.Play(sound);
        goToStage.Target?.Active = false;
        goToProp.Target?.Active = false;
        MoveContents(atStage);
        var floor = Contents?.FirstBelow<WFPlacementCollider>();
        var away = atStage ? elevatorPositionDownStage : elevatorPositionUpProp;
        var (from, to) = atStage == isUp ? (away, Vector2.Zero) : (Vector2.Zero, away);
        var time = atStage ? elevatorMoveDurationStage : elevatorMoveDurationProp;
        for (var done = 0f; done < 1; done += Clock.FrameTime / time)
        {
            Put(Maths.Blend(from, to, Ease.InOutSine.At(done)));
            if (floor.Live() is { } below) Hold(below);
            yield return Wait.Frame;
        }
        DoneMoving();
    }

    void DoneMoving()
    {
        MoveContents(isUp);
        LetGo();
        goToStage.Target?.Active = true;
        goToProp.Target?.Active = !isUp;
    }

    /// <summary>Pets that waited in the tray while the box was out of view come back on the way, below the stage.</summary>
    void Hold(WFPlacementCollider floor)
    {
        foreach (var child in floor.Transform.Children)
            if (child.Object.First<WFDraggableObject>() is { IsMoving: false } thing && !cargo.Contains(thing)) cargo.Add(thing);
        foreach (var thing in cargo)
        {
            if (thing.Live()?.Object.Parent != floor.Object) continue;
            WFUtilities.SetParent(thing.Object, Contents!.Transform.Child("cargo")?.Object);
            thing.CurrentPlacementParent = null;
            thing.Physics.Kinematic = true;
        }
    }

    /// <summary>Whatever a finger has taken off meanwhile stays with it.</summary>
    void LetGo()
    {
        foreach (var thing in cargo)
            if (thing.Live() is { IsMoving: false } && thing.Object.Parent?.Name == "cargo") thing.BeginDrop();
        cargo.Clear();
    }

    void MoveContents(bool toStage)
    {
        if (Contents is not { } box || (toStage ? rElevatorContentsPlaceholderStage : rElevatorContentsPlaceholderProp).Target is not { } place) return;
        if (box.Parent != place) WFUtilities.SetParent(box, place);
        Put(Vector2.Zero);
        box.First<WFStandsAtHeight>()?.Stand();
    }

    void Put(Vector2 place)
    {
        if (Contents is not { } box) return;
        box.Transform.LocalPosition = place.At(box.Transform.LocalPosition.Z);
        if (legs.Live() is not { } shown) return;
        // While it is at the stage, they reach up there.
        var height = box.Parent == rElevatorContentsPlaceholderStage.Target ? elevatorPositionUpProp.Y : place.Y;
        shown.Object.Active = height > 0;
        shown.LocalScale = new(1, MathF.Max(0.01f, height / LegHeight), 1);
    }
}
