/*
 * Reads and writes a List<T> in bulk through a span over its own storage, without a copy in
 * between.
 */
using System.Runtime.InteropServices;

namespace Wrenfold.Core;

/// <summary>A list of plain values. One that is there already is filled anew.</summary>
sealed class ListDataSerializer<T>(DataSerializer<T> element) : ElementsSerializer(element)
{
    protected override int CountOf(object value) => ((List<T>)value).Count;

    protected override void WriteElements(object value, SerializerOutput output) => element.WriteMany(CollectionsMarshal.AsSpan((List<T>)value), output);

    protected override object ReadElements(object? old, int count, SerializerInput? input)
    {
        var list = (List<T>?)old ?? [];
        // The size is set before the span is taken, since growing may move the storage and leave
        // an earlier span behind.
        CollectionsMarshal.SetCount(list, count);
        var elements = CollectionsMarshal.AsSpan(list);
        if (input != null) element.ReadMany(elements, input);
        else elements.Clear();
        return list;
    }
}
