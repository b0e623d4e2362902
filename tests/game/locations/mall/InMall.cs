namespace Wrenfold.Tests;

/// <summary>The mall under a finger, from one day to the next.</summary>
public abstract class InMall : IDisposable
{
    readonly Days days = new() { Place = "mall" };
    protected Stage stage = null!;
    protected Finger finger = null!;

    public void Dispose() => days.Dispose();

    protected void Open(string room, float share)
    {
        stage = days.Open(room, share);
        finger = stage.Finger();
    }

    /// <param name="path">The end of its path.</param>
    protected static T The<T>(string path) where T : Component => Scenes.All<T>(inactiveToo: true).Find(one => ("/" + one.Object.Path).EndsWith("/" + path))!;

    protected void Carry(string name, Vector2 to) => Carry(The<WFDraggableObject>(name), to);

    /// <summary>Takes somebody or something by its middle, and lets go with its own place there.</summary>
    protected void Carry(WFDraggableObject thing, Vector2 to, float wait = 1.5f)
    {
        var middle = thing.Physics.DraggableCollider!.Bounds.Centre.Flat();
        finger.Down(middle).Rest(0.3f).Move(to + middle - thing.WorldPosition, 0.6f).Rest(0.2f).Up().Rest(wait);
    }
}
