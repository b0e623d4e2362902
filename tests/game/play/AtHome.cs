namespace Wrenfold.Tests;

/// <summary>The home, where nothing lies in the way on the first day.</summary>
public abstract class AtHome() : InPlace("home")
{
    protected override void Open(string room, float share = 0.5f)
    {
        var isFirstDay = stage == null;
        base.Open(room, share);
        if (isFirstDay) Places.ClearFloors();
    }

    /// <summary>There is one in the whole house, or any will do.</summary>
    protected static T The<T>() where T : Component => Scenes.All<T>()[0];
}
