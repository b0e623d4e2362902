namespace Wrenfold.Core;

/// <summary>Something that is counted, such as hearts. Whoever gives or takes sets <see cref="Amount"/>; it is kept by itself.</summary>
public sealed class CurrencyType : AssetWithID
{
    public static readonly WeakObjectDatabase<CurrencyType> Database = new();

    [Stored] internal bool _isShared;
    int _amount;

    public event Action<CurrencyType, int>? OnAmountChanged;

    /// <summary>All apps of the family count together.</summary>
    public bool IsShared => _isShared;

    public int Amount
    {
        get => _amount;
        set
        {
            if (_amount == value) return;
            _amount = value;
            OnAmountChanged?.Invoke(this, value);
        }
    }

    protected override void SwitchedOn() => Database.Add(this);

    protected override void SwitchedOff() => Database.Remove(this);
}
