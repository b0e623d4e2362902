/*
 * Copies the entries into two parallel arrays before JSON is written and rebuilds them from the
 * arrays after reading, key i belonging to value i.
 */
namespace Wrenfold.Core;

/// <summary>A dictionary that goes through JSON as two rows, of keys and of values.</summary>
public abstract class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, IJsonRecord where TKey : notnull
{
    public TKey[]? m_keys;
    public TValue[]? m_values;

    public void CopyFrom(IDictionary<TKey, TValue> other)
    {
        Clear();
        foreach (var (key, value) in other) this[key] = value;
    }

    void IJsonRecord.BeforeWriting() => (m_keys, m_values) = ([.. Keys], [.. Values]);

    void IJsonRecord.AfterReading()
    {
        // Missing rows, or 3 keys against 2 values, leave the entries and both arrays as they are.
        if (m_keys == null || m_values == null || m_keys.Length != m_values.Length) return;
        Clear();
        // The indexer lets a later duplicate win where Add would throw: keys a, a with values 1, 2
        // give a = 2.
        for (var i = 0; i < m_keys.Length; i++) this[m_keys[i]] = m_values[i];
        (m_keys, m_values) = (null, null);
    }
}

[Record] public sealed class SerializableStringIntDictionary : SerializableDictionary<string, int>;
[Record] public sealed class SerializableStringFloatictionary : SerializableDictionary<string, float>;
[Record] public sealed class SerializableStringStringDictionary : SerializableDictionary<string, string>;
[Record] public sealed class SerializableStringBoolDictionary : SerializableDictionary<string, bool>;
