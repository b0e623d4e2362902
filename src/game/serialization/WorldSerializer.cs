namespace Wrenfold.Core;

/// <summary>All that writes and reads rooms and people, and single records in the same form.</summary>
public sealed class WorldSerializer
{
    public readonly ObjectRefProvider References = new();
    public readonly USerializer Records;
    public readonly SerializationTree Writer;
    public readonly DeserializationTree Reader;

    public WorldSerializer()
    {
        Records = new(References);
        var datas = new SerializationDatas(Records, References);
        Writer = new(datas, References);
        Reader = new(datas, References);
    }
}
