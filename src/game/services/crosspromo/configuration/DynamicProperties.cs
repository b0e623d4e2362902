namespace CrossPromo;

/// <summary>Something that a configuration file says about a place, a group or the whole, by its key.</summary>
[Record]
public abstract class DynamicProperty
{
    public string Key = "";
}

[Record]
public sealed class BooleanDynamicProperty : DynamicProperty
{
    public bool Value;
}

[Record]
public sealed class StringDynamicProperty : DynamicProperty
{
    public string? Value;
}

/// <summary>The key of a picture on the file store.</summary>
[Record]
public sealed class TextureAssetDynamicProperty : DynamicProperty
{
    public string? Value;
}

/// <summary>One of several values for each child, always the same one.</summary>
[Record]
public abstract class ABPropertyBase : DynamicProperty, IJsonRecord
{
    /// <summary>Shifts what falls to whom, so that two such options do not split the children alike.</summary>
    public double Offset = Random.Shared.NextDouble();

    void IJsonRecord.BeforeWriting()
    {
        if (Offset == 0) Offset = Random.Shared.NextDouble();
    }

    void IJsonRecord.AfterReading() { }
}

[Record]
public sealed class ABBooleanDynamicProperty : ABPropertyBase
{
    [Record]
    public sealed class Entry
    {
        public int Weight;
        public bool Value;
    }

    public Entry[] Values = [];
}

[Record]
public sealed class ABStringDynamicProperty : ABPropertyBase
{
    [Record]
    public sealed class Entry
    {
        public int Weight;
        public string? Value;
    }

    public Entry[] Values = [];
}

[Record]
public sealed class ABTextureAssetDynamicProperty : ABPropertyBase
{
    [Record]
    public sealed class Entry
    {
        public int Weight;
        public string? Value;
    }

    public Entry[] Values = [];

    /// <summary>The value for a child whose lot is <paramref name="percent"/>, from 0 to 1.</summary>
    public Entry GetEntry(double percent, out int index)
    {
        var share = Offset + percent;
        if (share > 1) share--;
        var point = (float)Math.Ceiling(share * Values.Sum(static entry => entry.Weight));
        var sum = 0;
        for (index = 0; index < Values.Length; index++)
            if (point <= (sum += Values[index].Weight)) return Values[index];
        index = Values.Length - 1;
        return Values[index];
    }
}
