/*
 * Saves the variables of a content machine by name, in one list for each kind, together with its
 * current state. The switches choose what takes part, and they count in both directions: what was
 * saved is ignored on loading if its switch is off by then. Take turns variables into records, and
 * Give puts their values back into the machine's own variables.
 */
namespace Wrenfold.Core;

/// <summary>Keeps chosen kinds of variables of the content machine on its object, and the state that it is in.</summary>
public sealed class StateMachineSaver : StaticSaverBase
{
    public bool saveState, saveInt, saveBool, saveFloat, saveString, saveVector2, saveVector3, saveColor;

    /// <summary>
    /// Looked up anew at each use, so a machine added after creation is found as well.
    /// </summary>
    ContentMachine? Machine => Object.First<ContentMachine>();

    protected override void Save(USerializer serializer, SerializerOutput output)
    {
        if (Machine is not { } machine) return;
        serializer.Serialize(output, new VariabilesSaveData
        {
            state = saveState ? machine.Current : "",
            integers = Take<int, IntData>(saveInt, machine.Wholes),
            boleans = Take<bool, BoolData>(saveBool, machine.Switches),
            floats = Take<float, FloatData>(saveFloat, machine.Numbers),
            strings = Take<string, StringData>(saveString, machine.Texts),
            vector3s = Take<Vector3, Vector3Data>(saveVector3, machine.Vectors3),
            vector2s = Take<Vector2, Vector2Data>(saveVector2, machine.Vectors2),
            colors = Take<Color, ColorData>(saveColor, machine.Colors),
        });
    }

    protected override void Load(USerializer serializer, SerializerInput input)
    {
        VariabilesSaveData? data = null;
        if (Machine is not { } machine || !serializer.TryDeserialize(input, ref data) || data == null) return;
        Give(saveInt, data.integers, machine.Wholes);
        Give(saveBool, data.boleans, machine.Switches);
        Give(saveFloat, data.floats, machine.Numbers);
        Give(saveString, data.strings, machine.Texts);
        Give(saveVector3, data.vector3s, machine.Vectors3);
        Give(saveVector2, data.vector2s, machine.Vectors2);
        Give(saveColor, data.colors, machine.Colors);
        // Goes last, so that the state is entered with the loaded variables in place and not with
        // those from before.
        if (saveState && data.state != "") machine.GoTo(data.state);
    }

    /// <summary>
    /// A kind that is switched off gives null, which Give passes over; one that is switched on but
    /// has no variables gives an empty list.
    /// </summary>
    static List<TData>? Take<T, TData>(bool isSaved, IEnumerable<Variable<T>> variables) where TData : SavedVariable<T>, new() =>
        isSaved ? [.. variables.Select(static variable => new TData { name = variable.Name, value = variable.Value })] : null;

    /// <summary>
    /// Takes IEnumerable because that is covariant: a List&lt;IntData&gt; fits
    /// IEnumerable&lt;SavedVariable&lt;int&gt;&gt;, but would not fit
    /// List&lt;SavedVariable&lt;int&gt;&gt;.
    /// </summary>
    static void Give<T>(bool isSaved, IEnumerable<SavedVariable<T>>? saved, IEnumerable<Variable<T>> variables)
    {
        if (!isSaved || saved == null) return;
        // Only names that the machine still has are set. If a = 3 and b = 5 were saved and it now
        // has a and c, a becomes 3, b is dropped and c stays as it is. Of several variables with
        // one name the first is set.
        foreach (var data in saved)
            if (variables.FirstOrDefault(variable => variable.Name == data.name) is { } variable) variable.Value = data.value;
    }

    [Record]
    public sealed class VariabilesSaveData
    {
        public string state = "";
        public List<IntData>? integers;
        public List<BoolData>? boleans;
        public List<FloatData>? floats;
        public List<StringData>? strings;
        public List<Vector3Data>? vector3s;
        public List<Vector2Data>? vector2s;
        public List<ColorData>? colors;
    }

    /// <summary>
    /// Each kind has a closed class of its own below, which Take creates through its new()
    /// constraint.
    /// </summary>
    public abstract class SavedVariable<T>
    {
        public string name = "";
        public T? value;
    }

    [Record] public sealed class IntData : SavedVariable<int>;
    [Record] public sealed class BoolData : SavedVariable<bool>;
    [Record] public sealed class FloatData : SavedVariable<float>;
    [Record] public sealed class StringData : SavedVariable<string>;
    [Record] public sealed class Vector3Data : SavedVariable<Vector3>;
    [Record] public sealed class Vector2Data : SavedVariable<Vector2>;
    [Record] public sealed class ColorData : SavedVariable<Color>;
}
