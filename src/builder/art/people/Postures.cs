namespace Wrenfold.Builder.Art;

/// <summary>The person's own side, which the viewer sees mirrored.</summary>
public enum Side { Right = -1, Left = 1 }

/// <summary>How far the two halves of a limb lean outwards from straight down, in degrees.</summary>
public readonly record struct Lean(float Upper, float Lower);

/// <summary>
/// What a body does. Thigh is its length as the viewer sees it; the hips are pushed by Shift over the leg that carries;
/// Toes says how far each foot is turned to us. Whoever lies is drawn upright and then turned by Turn.
/// </summary>
public sealed record Posture(string Name, Lean RightArm, Lean LeftArm, Lean RightLeg, Lean LeftLeg, float Thigh = 1, float Shift = 0, float HeadTilt = 0, float RightToes = 1, float LeftToes = 1, float FootTilt = 0, float Turn = 0)
{
    public static readonly Posture
        Standing = new("standing", new(18, 32), new(20, 6), new(12, 2), new(-3, 3), Shift: 6, HeadTilt: -4, LeftToes: .9f),
        Sitting = new("sitting", new(30, 14), new(26, 4), new(33, -5), new(28, 0), Thigh: .62f, HeadTilt: 3, RightToes: .9f, LeftToes: .9f),
        Sleeping = new("sleeping", new(16, 12), new(38, -62), new(18, -10), new(6, 6), HeadTilt: -6, FootTilt: 25, Turn: -90);

    public static readonly IReadOnlyList<Posture> All = [Standing, Sitting, Sleeping];

    public Lean Arm(Side side) => side == Side.Right ? RightArm : LeftArm;
    public Lean Leg(Side side) => side == Side.Right ? RightLeg : LeftLeg;
    public float Toes(Side side) => side == Side.Right ? RightToes : LeftToes;
}
