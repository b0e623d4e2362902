namespace Wrenfold.Engine;

/// <summary>Fits the values of a call by name, which come from content, clips and delayed calls, to a method.</summary>
public static class CallValues
{
    /// <summary>False when this value can't stand for one of that type. Numbers change their kind as long as nothing is lost.</summary>
    public static bool Take<T>(object? given, out T? value)
    {
        value = default;
        if (given is T same)
        {
            value = same;
            return true;
        }
        if (given == null) return default(T) == null;
        var type = Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T);
        if (given is not (int or float or double or long or byte or Enum) || !(type.IsPrimitive || type.IsEnum)) return false;
        if (Convert(given, type) is not { } fitting) return false;
        value = (T)fitting;
        return true;
    }

    static object? Convert(object given, Type type)
    {
        var number = given is Enum ? System.Convert.ToInt64(given) : System.Convert.ToDouble(given);
        if (type == typeof(float)) return (float)number;
        if (type == typeof(double)) return number;
        if (type == typeof(bool) || number != Math.Floor(number)) return null;
        if (type.IsEnum) return Enum.ToObject(type, (long)number);
        if (type == typeof(int) && Math.Abs(number) <= int.MaxValue) return (int)number;
        if (type == typeof(long)) return (long)number;
        if (type == typeof(byte) && number is >= 0 and <= 255) return (byte)number;
        return null;
    }
}
