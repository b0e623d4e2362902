namespace Wrenfold.Core;

/// <summary>Writes something that may be missing, behind its size: whoever has no use for it passes over it.</summary>
public abstract class SizedSerializer(DataType type) : DataSerializer(type)
{
    public override void WriteObject(object? value, SerializerOutput output)
    {
        if (value == null)
        {
            output.WriteNull();
            return;
        }
        var size = output.BeginSizeTrack();
        WriteContent(value, output);
        output.WriteSizeTrack(size);
    }

    public override object? ReadObject(SerializerInput input, object? old)
    {
        if (!input.BeginReadSize(out var end)) return null;
        var value = ReadContent(input, old);
        input.EndObject(end);
        return value;
    }

    protected abstract void WriteContent(object value, SerializerOutput output);

    protected abstract object? ReadContent(SerializerInput input, object? old);
}
