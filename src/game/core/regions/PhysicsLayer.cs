namespace Wrenfold.Core;

/// <summary>The physics layers that the game asks for by name.</summary>
public static class PhysicsLayer
{
    public static int L_INTERACTIVE() => Layers.Number("L_INTERACTIVE");
    public static int L_FLOOR() => Layers.Number("L_FLOOR");
    public static int L_FLOOR_CHARACTER() => Layers.Number("L_FLOOR_CHARACTER");
    public static int L_NON_FLOOR() => Layers.Number("L_NON_FLOOR");
    public static int L_SOCKET() => Layers.Number("L_SOCKET");
    public static int L_SHELF() => Layers.Number("L_SHELF");
    public static int Water() => Layers.Number("Water");
    public static int L_DRIVABLE_ZONE() => Layers.Number("L_DRIVABLE_ZONE");

    /// <summary>Only what hangs stays there.</summary>
    internal static int L_WALL() => Layers.Number("L_WALL");

    internal static readonly int InteractiveMask = Layers.Mask("L_INTERACTIVE");
    /// <summary>Where sockets and hover regions are.</summary>
    internal static readonly int RegionMask = Layers.Mask("L_INTERACTIVE", "L_SOCKET");
    internal static readonly int FloorMask = Layers.Mask("L_FLOOR");

    /// <summary>Everything on which a thing can stand.</summary>
    internal static readonly int SurfaceMask = Layers.Mask("L_FLOOR", "L_SHELF", "L_NON_FLOOR");
}

/// <summary>The sorting layers of the game, by the names under which the engine knows them.</summary>
public enum SpriteLayer : byte { S_INTERACTIVE, S_DRAGGABLE, Default }
