namespace Wrenfold.Custom.Hospital;

/// <summary>Fish that swim to and fro, each in its lane, and hurry for a moment when somebody taps on the glass.</summary>
public sealed class WFCHospitalFish : WFInteractive
{
    readonly record struct FishPosition(Vector2 pos1, Vector2 pos2, bool dir);

    const float Hurry = 2.3f, HurryTime = 1.5f;

    /// <summary>One for each lane. The lanes are what lies below, from their left end to their right one.</summary>
    public RObject[] fish = [];

    /// <summary>Shared by all of them.</summary>
    public float speed = 0.03f;

    FishPosition[] fishPos = [];
    float baseSpeed;
    InRoom? room;

    protected override void Started()
    {
        (baseSpeed, room) = (speed, new(this));
        fishPos = new FishPosition[fish.Length];
        for (var i = 0; i < fish.Length && i < NumOfChilds; i++)
            if (Transform.Children[i].Children is [var left, var right, ..]) fishPos[i] = new(left.Position.Flat(), right.Position.Flat(), Chance.Int(0, 2) == 0);
        SaveCare.Of(this).Settle(Gather);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        speed = baseSpeed * Hurry;
        CancelCalls(nameof(ReturnSpeed));
        CallLater(nameof(ReturnSpeed), HurryTime);
    }

    public void ReturnSpeed() => speed = baseSpeed;

    /// <summary>A save always finds them at the same places.</summary>
    void Gather()
    {
        ReturnSpeed();
        for (var i = 0; i < fishPos.Length; i++)
        {
            if (fish[i].Target is not { } one) continue;
            one.Transform.Position = Vector2.Lerp(fishPos[i].pos1, fishPos[i].pos2, (i + 1f) / (fish.Length + 1)).At(one.Transform.Position.Z);
            one.Transform.LocalScale = Vector3.One;
            one.FirstBelow<WFESpriteAnimation>()?.ResetAnimation();
        }
    }

    protected override void Frame()
    {
        if (room is not { Shows: true }) return;
        for (var i = 0; i < fishPos.Length; i++)
            if (fish[i].Target?.Transform is { } one) Swim(one, ref fishPos[i]);
    }

    void Swim(Transform one, ref FishPosition lane)
    {
        var step = speed / fish.Length * Clock.FrameTime;
        var goal = lane.dir ? lane.pos1.X : lane.pos2.X;
        var place = one.Position;
        one.Position = new(Maths.StepTo(place.X, goal, step), Maths.StepTo(place.Y, lane.pos1.Y, step), place.Z);
        one.LocalScale = new(lane.dir ? -1 : 1, 1, 1);
        if (one.Position.X == goal) lane = lane with { dir = !lane.dir };
    }
}
