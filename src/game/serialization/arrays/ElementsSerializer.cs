namespace Wrenfold.Core;

/// <summary>Writes arrays and lists. Both look alike in a file, so that a field may change from one to the other.</summary>
abstract class ElementsSerializer(DataSerializer element) : SizedSerializer(DataType.Array)
{
    protected DataSerializer Element => element;

    protected override void Initialize(USerializer serializer) => element.RootInitialize(serializer);

    protected override void WriteContent(object value, SerializerOutput output)
    {
        var count = CountOf(value);
        output.Write7BitEncodedInt(count);
        if (count == 0) return;
        output.WriteByte((byte)element.DataType);
        WriteElements(value, output);
    }

    protected override object ReadContent(SerializerInput input, object? old)
    {
        var count = input.ReadCount();
        var isKnown = count > 0 && (DataType)input.ReadByte() == element.DataType;
        return ReadElements(old, count, isKnown ? input : null);
    }

    protected abstract int CountOf(object value);

    protected abstract void WriteElements(object value, SerializerOutput output);

    /// <param name="input">None when the elements are of another type now: they are as new then.</param>
    protected abstract object ReadElements(object? old, int count, SerializerInput? input);
}
