namespace Framework.Utility;

public delegate void ObservableValueChangedDelegate<T>(IObservableValue<T> observable);

public interface IObservableValue<T>
{
    event ObservableValueChangedDelegate<T>? ValueChanged;
    T Value { get; set; }
}

public abstract class AssetValueBase : DataAsset
{
    /// <summary>What the value means, for those who build content.</summary>
    public string Description = "";

    public abstract void ForceNotifyValueChanged();
}

/// <summary>One value that all who refer to the asset share. It tells when it changes. Two assets are equal when their values are.</summary>
public abstract class AssetValue<T> : AssetValueBase, IObservableValue<T>, IEquatable<AssetValue<T>>
{
    [Stored] T _value = default!;
    [Stored] bool _setToDefaultOnEnable;
    [Stored] T _defaultValue = default!;

    public event ObservableValueChangedDelegate<T>? ValueChanged;

    public T DefaultValue => _defaultValue;

    public T Value
    {
        get => _value;
        set
        {
            var isSame = EqualityComparer<T>.Default.Equals(_value, value);
            _value = value;
            if (isSame) return;
            Changed();
            ValueChanged?.Invoke(this);
        }
    }

    protected virtual void Changed() { }

    public override void ForceNotifyValueChanged() => ValueChanged?.Invoke(this);

    protected override void SwitchedOn()
    {
        if (_setToDefaultOnEnable) _value = _defaultValue;
    }

    public bool Equals(AssetValue<T>? other) => other is not null && EqualityComparer<T>.Default.Equals(_value, other._value);

    public override bool Equals(object? obj) => ReferenceEquals(this, obj) || obj is AssetValue<T> other && Equals(other);

    /// <summary>By identity, since the value changes while the asset stands in tables.</summary>
    public override int GetHashCode() => InstanceNumber;

    public static bool operator ==(AssetValue<T>? a, AssetValue<T>? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(AssetValue<T>? a, AssetValue<T>? b) => !(a == b);
}

public sealed class AssetBoolValue : AssetValue<bool>;

public sealed class AssetIntValue : AssetValue<int>;
