namespace Wrenfold.Custom;

/// <summary>What a finger can take hold of on a map.</summary>
public abstract class MapItem : WFBehaviour
{
    /// <param name="pos">Where the finger has met it.</param>
    /// <param name="gPos">The ground below the finger.</param>
    public abstract void MouseDown(Vector2 pos, Vector2 gPos);

    public abstract void MouseUp(Vector2 pos);

    public abstract void MouseHold(Vector2 pos);
}
