namespace Wrenfold.Core;

/// <summary>Lists that are handed out and given back, so that searches make none of their own.</summary>
public static class ObjectListPool
{
    public const int DefaultCapacity = 32;

    static readonly Stack<List<object>> _buffer = new(DefaultCapacity);

    public static List<object> Rent() => _buffer.TryPop(out var list) ? list : new(DefaultCapacity);

    public static void Return(List<object> list)
    {
        ArgumentNullException.ThrowIfNull(list);
        list.Clear();
        _buffer.Push(list);
    }

    public static void Clear() => _buffer.Clear();
}
