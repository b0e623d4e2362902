namespace Wrenfold.Extensions;

/// <summary>Tells a thing when whoever carries it goes into the tray, and when they come back.</summary>
/// <param name="changed">Called with whether they are in the world.</param>
public sealed class TrayWatch(Action<bool> changed)
{
    Creature? watched;

    /// <summary>From now on this one alone, or nobody.</summary>
    public void Follow(Creature? one)
    {
        if (watched.Live() is { } last)
        {
            last.OnBecameVisible -= Came;
            last.OnBecameInvisible -= Went;
            last.onManualAddToMenu -= Went;
        }
        watched = one;
        if (one.Live() == null) return;
        one!.OnBecameVisible += Came;
        one.OnBecameInvisible += Went;
        one.onManualAddToMenu += Went;
    }

    void Came(object sender) => changed(true);

    void Went(object sender) => changed(false);
}
