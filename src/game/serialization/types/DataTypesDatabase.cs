namespace Wrenfold.Core;

/// <summary>
/// What kind of value stands in a file. A reader passes over a value that it has no use for by this number alone, so
/// the numbers stay for ever.
/// </summary>
public enum DataType : byte
{
    None = 0,
    Byte = 1, SByte = 2, Char = 3, Boolean = 4, Int16 = 5, Int32 = 6, Int64 = 7, UInt16 = 8, UInt32 = 9, UInt64 = 10,
    Single = 11, Double = 12, String = 13, Array = 14, Object = 15,
    Vector2 = 16, Vector3 = 17, Vector4 = 18, Quaternion = 19, Color = 20, ColorBytes = 21, LayerBits = 22, CurveKey = 23,
    ObjectReference = 24, StateMachineObject = 25, StateMachineObjectRef = 26,
}

/// <summary>Knows how long the values of each kind are.</summary>
public static class DataTypesDatabase
{
    /// <summary>Passes over one value.</summary>
    public static void SkipData(DataType type, SerializerInput input)
    {
        switch (type)
        {
            case DataType.Byte or DataType.SByte or DataType.Boolean:
                input.Skip(1);
                break;
            case DataType.Char or DataType.Int16 or DataType.UInt16:
                input.Skip(2);
                break;
            case DataType.Int32 or DataType.UInt32 or DataType.Single or DataType.ColorBytes or DataType.LayerBits or DataType.ObjectReference:
                input.Skip(4);
                break;
            case DataType.Int64 or DataType.UInt64 or DataType.Double or DataType.Vector2:
                input.Skip(8);
                break;
            case DataType.Vector3:
                input.Skip(12);
                break;
            case DataType.Vector4 or DataType.Quaternion or DataType.Color:
                input.Skip(16);
                break;
            case DataType.CurveKey:
                input.Skip(CurveKeySerializer.Size);
                break;
            case DataType.String:
                input.ReadString();
                break;
            case DataType.Array or DataType.Object:
                SkipRecord(input);
                break;
            case DataType.StateMachineObject or DataType.StateMachineObjectRef:
                if (SkipRecord(input)) input.Skip(sizeof(int));
                break;
            default:
                throw new FormatException($"Unknown data type {(byte)type}");
        }
    }

    static bool SkipRecord(SerializerInput input)
    {
        if (!input.BeginReadSize(out var end)) return false;
        input.EndObject(end);
        return true;
    }
}
