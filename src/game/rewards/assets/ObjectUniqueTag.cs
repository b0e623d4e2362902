namespace Wrenfold.Core;

/// <summary>Stands for one piece of content that is open or still closed. <see cref="PersistentUnlockTagsBehaviour"/> opens it and remembers.</summary>
public sealed class ObjectUniqueTag : AssetWithID
{
    public static readonly WeakObjectDatabase<ObjectUniqueTag> Database = new();

    bool _isUnlocked;

    public event Action<bool>? OnUnlockedStatusChanged;

    public bool IsUnlocked
    {
        get => _isUnlocked;
        set
        {
            if (_isUnlocked == value) return;
            _isUnlocked = value;
            try
            {
                OnUnlockedStatusChanged?.Invoke(value);
            }
            catch (Exception error)
            {
                Log.Exception(error, this);
            }
        }
    }

    protected override void SwitchedOn() => Database.Add(this);

    protected override void SwitchedOff() => Database.Remove(this);
}
