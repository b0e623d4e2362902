namespace Wrenfold.Custom;

/// <summary>One of the costumes of a machine, and whether it can be chosen yet.</summary>
[Record]
public sealed class Costume
{
    /// <summary>The same picture as that of the gift that brings it.</summary>
    public Sprite? costumeSprite;
    public bool _isUnlocked;

    public bool IsUnlocked => _isUnlocked;

    public void Unlock() => _isUnlocked = true;
}
