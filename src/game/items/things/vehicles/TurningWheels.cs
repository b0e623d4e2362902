namespace Wrenfold.Extensions;

/// <summary>
/// Wheels that turn as far as their vehicle moves, whoever moves it.
/// <code>"TurningWheels": {}</code>
/// </summary>
public sealed class TurningWheels : WFBehaviour
{
    const float LongestStep = 1;

    /// <summary>When content names none, all whose names begin with "wheel".</summary>
    public SpriteDisplay[] wheels = [];

    float lastPlace;

    protected override void Started()
    {
        if (wheels.Length == 0) wheels = [.. Object.AllBelow<SpriteDisplay>(inactiveToo: true).Where(static part => part.Name.StartsWith("wheel", StringComparison.Ordinal))];
        SaveCare.Of(this).Settle(StandStill);
    }

    /// <summary>However a drive ended, nobody can tell by the wheels.</summary>
    void StandStill()
    {
        foreach (var wheel in wheels)
            if (wheel.Live() is { } turned) turned.Transform.LocalAngles = turned.Transform.LocalAngles with { Z = 0 };
    }

    protected override void SwitchedOn() => lastPlace = WorldPositionX;

    protected override void Frame()
    {
        var way = WorldPositionX - lastPlace;
        lastPlace = WorldPositionX;
        // Through a gate or out of a hand it did not roll.
        if (way == 0 || MathF.Abs(way) > LongestStep) return;
        foreach (var wheel in wheels)
        {
            if (wheel.Live() is not { } turned || turned.Sprite.Live() == null) continue;
            var radius = turned.Bounds.Size.Y / 2;
            var isMirrored = turned.Transform.WorldScale.X < 0;
            turned.Transform.LocalAngles += new Vector3(0, 0, (isMirrored ? way : -way) / radius * Maths.ToDegrees);
        }
    }
}
