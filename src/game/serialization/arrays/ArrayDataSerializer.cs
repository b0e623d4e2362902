/*
 * Moves a whole T[] in one bulk call of the element serializer; count and type byte are left to
 * the base class.
 */
namespace Wrenfold.Core;

/// <summary>An array of plain values.</summary>
sealed class ArrayDataSerializer<T>(DataSerializer<T> element) : ElementsSerializer(element)
{
    protected override int CountOf(object value) => ((T[])value).Length;

    protected override void WriteElements(object value, SerializerOutput output) => element.WriteMany((T[])value, output);

    protected override object ReadElements(object? old, int count, SerializerInput? input)
    {
        // Without input the new array keeps its default values.
        var array = new T[count];
        if (input != null) element.ReadMany(array, input);
        return array;
    }
}
