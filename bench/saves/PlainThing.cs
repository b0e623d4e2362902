using MessagePack;

namespace Wrenfold.Bench;

/// <summary>An object with four components, as records without any life.</summary>
[Record, MessagePackObject]
public class PlainThing
{
    [Key(0)] public string name = "thing";
    [Key(1)] public int layer = 8;
    [Key(2)] public float x = 1.5f;
    [Key(3)] public float y = 2.5f;
    [Key(4)] public PlainBody body = new();
    [Key(5)] public PlainBox trigger = new();
    [Key(6)] public PlainBox foot = new();
    [Key(7)] public PlainPicture picture = new();

    internal static PlainThing[] Make() => [.. Enumerable.Range(0, 2 * Rooms.Things).Select(i => new PlainThing { name = "thing " + i, x = i })];
}

[Record, MessagePackObject]
public class PlainBody
{
    [Key(0)] public int kind = 1;
    [Key(1)] public int detection = 1;
    [Key(2)] public int sleep = 1;
    [Key(3)] public int frozen = 4;
    [Key(4)] public bool simulated = true;
    [Key(5)] public bool autoMass;
    [Key(6)] public float mass = 1.5f;
    [Key(7)] public float drag = 0.5f;
    [Key(8)] public float turningDrag = 0.05f;
    [Key(9)] public float gravity = 1;
}

[Record, MessagePackObject]
public class PlainBox
{
    [Key(0)] public int flags = 1;
    [Key(1)] public float offsetX = 0.5f;
    [Key(2)] public float offsetY = -0.4f;
    [Key(3)] public float width = 0.8f;
    [Key(4)] public float height = 0.2f;
    [Key(5)] public float radius;
}

[Record, MessagePackObject]
public class PlainPicture
{
    [Key(0)] public float r = 1;
    [Key(1)] public float g = 0.5f;
    [Key(2)] public float b = 0.25f;
    [Key(3)] public float a = 1;
    [Key(4)] public float width = 1.5f;
    [Key(5)] public float height = 2.5f;
    [Key(6)] public int layer = 1;
    [Key(7)] public int order = 7;
    [Key(8)] public int sprite = 12;
    [Key(9)] public int material = -1;
    [Key(10)] public bool mirrorX = true;
    [Key(11)] public bool mirrorY;
}
