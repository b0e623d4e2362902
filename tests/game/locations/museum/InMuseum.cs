namespace Wrenfold.Tests;

/// <summary>The halls of the museum under a finger, from one day to the next.</summary>
public abstract class InMuseum : IDisposable
{
    readonly Days days = new() { Place = "museum" };
    protected Stage stage = null!;
    protected Finger finger = null!;

    public void Dispose() => days.Dispose();

    protected void Open(string room, float share)
    {
        stage = days.Open(room, share);
        finger = stage.Finger();
    }

    protected static T The<T>(string name) where T : Component => Scenes.All<T>(inactiveToo: true).Find(one => one.Name == name)!;

    protected static Vector2 At(string name) => The<Transform>(name).Position.Flat();
}
