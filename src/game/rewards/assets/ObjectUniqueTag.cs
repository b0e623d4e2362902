namespace Wrenfold.Core;

/// <summary>Stands for one piece of content that is open or still closed. <see cref="PersistentUnlockTagsBehaviour"/> opens it and remembers.</summary>
public sealed class ObjectUniqueTag : AssetWithID
{
    public static readonly WeakObjectDatabase<ObjectUniqueTag> Database = new();

    /// <summary>Every place has such a piece of its own, and opening one opens no other.</summary>
    public bool ofEachPlace;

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

    public override string GUID => ofEachPlace && Device.Facts.AppIdentifier is var place && place != CoreAppUtils.CoreAppIdentifier
        ? NameDigest.Of(place + base.GUID)
        : base.GUID;

    protected override void SwitchedOn() => Database.Add(this);

    protected override void SwitchedOff() => Database.Remove(this);
}
