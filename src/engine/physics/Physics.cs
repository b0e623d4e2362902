namespace Wrenfold.Engine;

/// <summary>Moves bodies and reports contacts, two steps a frame.</summary>
public static class Physics
{
    public const float StepTime = 1 / 60f;
    public const float Gravity = 9.81f;

    internal static void Step()
    {
        Mover.Step();
        Contacts.Step();
    }

    internal static void Reset()
    {
        Mover.Reset();
        Solid.Reset();
        Contacts.Reset();
        ColliderRow.Reset();
    }
}
