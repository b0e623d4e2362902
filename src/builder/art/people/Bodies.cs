namespace Wrenfold.Builder.Art;

/// <summary>How wide a limb is at its top, its joint and its end.</summary>
public readonly record struct Widths(float Top, float Middle, float End)
{
    public float At(float t) => t < .5f ? float.Lerp(Top, Middle, t * 2) : float.Lerp(Middle, End, t * 2 - 1);

    public static Widths operator *(Widths widths, float factor) => new(widths.Top * factor, widths.Middle * factor, widths.End * factor);
}

/// <summary>How wide a trunk is from its middle to each side.</summary>
public readonly record struct Trunk(float Shoulder, float Waist, float Hip);

/// <summary>
/// A size of clothes. All bodies of one size have the same joints, only stretched, so a garment is drawn once for each
/// size and fits them all. Foot is how long and how high it is: a baby's is low, or boots would reach up to its belly.
/// Spread says how far arms and legs stand off, in degrees.
/// </summary>
public sealed record Size(string Name, float Torso, Trunk Trunk, float ArmLength, Widths Arm, float LegLength, Widths Leg, Vector2 Foot, float Spread = 0)
{
    public static readonly Size
        Grown = new("grown", 108, new(46, 37, 42), 106, new(26, 22, 19), 150, new(43, 36, 28), new(46)),
        Child = new("child", 70, new(34, 32, 34), 67, new(23, 20, 17), 86, new(34, 29, 23), new(38), 5),
        Baby = new("baby", 52, new(30, 36, 35), 44, new(23, 20, 17), 42, new(34, 27, 21), new(36, 28), 15);

    public static readonly IReadOnlyList<Size> All = [Grown, Child, Baby];
}

/// <summary>
/// One of the eight kinds of people: a size, stretched, with a trunk and a head of its own. Cheek is the fullness of the
/// lower face, from 50 to 80; the eyes lie EyeDrop below the middle of the head. Lengths are pixels in a view of 1,080 lines.
/// </summary>
public sealed record Kind(string Name, Size Size, Vector2 Stretch, Trunk Trunk, float LegWidth, Vector2 Head, float Neck, float Cheek, float EyeDrop, float EyeSize, bool Lashes = false)
{
    public static readonly IReadOnlyList<Kind> All =
    [
        new("adult-woman", Size.Grown, new(1, 1), new(46, 36, 43), 1.03f, new(148, 146), 11, 58, 15, .98f, true),
        new("adult-man", Size.Grown, new(1.16f, 1.05f), new(47, 38.5f, 38), .94f, new(152, 150), 11, 64, 13, .94f),
        new("teenager-girl", Size.Grown, new(.87f, .885f), new(46, 36.5f, 42.5f), 1, new(144, 140), 8, 59, 17, 1, true),
        new("teenager-boy", Size.Grown, new(.945f, .91f), new(46.5f, 37, 38), .94f, new(144, 140), 8, 62, 16, .98f),
        new("child-girl", Size.Child, new(1, 1), new(34, 32, 34), 1, new(138, 132), 3, 66, 21, 1.08f, true),
        new("child-boy", Size.Child, new(1.02f, 1.01f), new(34.5f, 32.5f, 33.5f), 1, new(138, 132), 3, 68, 20, 1.06f),
        new("baby-girl", Size.Baby, new(1, 1), new(30, 36, 35), 1, new(124, 114), -3, 78, 26, 1.14f, true),
        new("baby-boy", Size.Baby, new(1, 1), new(30, 36, 35), 1, new(124, 114), -3, 80, 25, 1.12f)
    ];

    public float Wrist => Size.Arm.End * Stretch.X;
    public Vector2 Foot => Size.Foot * Stretch.X;
}
