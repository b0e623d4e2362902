namespace Wrenfold;

/// <summary>Writes arrays and lists. Both look alike in a file, so that a field may change from one to the other.</summary>
abstract class ElementsSerializer(DataSerializer element) : DataSerializer(DataType.Array)
{
    protected DataSerializer Element => element;

    protected override void Initialize(USerializer serializer) => element.RootInitialize(serializer);

    public override void WriteObject(object? value, SerializerOutput output)
    {
        if (value == null)
        {
            output.WriteNull();
            return;
        }
        var size = output.BeginSizeTrack();
        var count = CountOf(value);
        output.Write7BitEncodedInt(count);
        if (count > 0)
        {
            output.WriteByte((byte)element.DataType);
            WriteElements(value, output);
        }
        output.WriteSizeTrack(size);
    }

    public override object? ReadObject(SerializerInput input, object? old)
    {
        if (!input.BeginReadSize(out var end)) return null;
        var count = input.ReadCount();
        var isKnown = count > 0 && (DataType)input.ReadByte() == element.DataType;
        var value = ReadElements(old, count, isKnown ? input : null);
        input.EndObject(end);
        return value;
    }

    protected abstract int CountOf(object value);

    protected abstract void WriteElements(object value, SerializerOutput output);

    /// <param name="input">None when the elements are of another type now: they are as new then.</param>
    protected abstract object ReadElements(object? old, int count, SerializerInput? input);
}
