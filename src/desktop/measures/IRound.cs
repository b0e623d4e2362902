namespace Wrenfold.Desktop;

/// <summary>Plays by itself, so that what a child would wait for can be measured.</summary>
interface IRound
{
    bool IsOver { get; }

    /// <summary>To be called after each frame, with how long it took.</summary>
    void GoOn(TimeSpan frame);
}
