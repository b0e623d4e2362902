/*
 * Handles elements one by one through IList, which arrays and lists both offer, so that each
 * element can be handed its old value to read into. An old array is reused only when its length
 * fits, while an old list is cut or extended in place.
 */
using System.Collections;
using System.Runtime.CompilerServices;

namespace Wrenfold.Core;

/// <summary>An array or list of records, references or arrays. Elements that are there already are read into.</summary>
sealed class CollectionSerializer(Type type, Type elementType, DataSerializer element) : ElementsSerializer(element)
{
    protected override int CountOf(object value) => ((IList)value).Count;

    protected override void WriteElements(object value, SerializerOutput output)
    {
        var list = (IList)value;
        for (var i = 0; i < list.Count; i++) Element.WriteObject(list[i], output);
    }

    protected override object ReadElements(object? old, int count, SerializerInput? input)
    {
        var list = (IList?)old;
        if (type.IsArray)
        {
            if (list?.Count != count) list = Array.CreateInstanceFromArrayType(type, count);
            for (var i = 0; i < count && input != null; i++) list[i] = Element.ReadObject(input, list[i]);
            return list;
        }
        list ??= (IList)Activator.CreateInstance(type)!;
        while (list.Count > count) list.RemoveAt(list.Count - 1);
        // A list of a value type cannot take null, so elements that cannot be read get a zeroed
        // instance, made without running a constructor.
        var usual = elementType.IsValueType ? RuntimeHelpers.GetUninitializedObject(elementType) : null;
        for (var i = 0; i < count; i++)
        {
            var one = input != null ? Element.ReadObject(input, i < list.Count ? list[i] : null) : usual;
            if (i < list.Count) list[i] = one;
            else list.Add(one);
        }
        return list;
    }
}
