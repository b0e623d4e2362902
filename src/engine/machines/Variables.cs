namespace Wrenfold.Engine;

/// <summary>A named value of a content machine, or a value of an action that may stand for one of the machine's.</summary>
[Record]
public abstract class Variable
{
    public string Name = "";

    /// <summary>The value, whatever its kind.</summary>
    public abstract object? Boxed { get; }

    /// <summary>Takes over the value of another of the same kind; false for any other.</summary>
    public abstract bool Take(Variable from);

    /// <summary>Takes a value if it is of this kind.</summary>
    public abstract bool TakeValue(object? value);
}

public abstract class Variable<T> : Variable
{
    public T? Value;

    public override object? Boxed => Value;

    public override bool Take(Variable from)
    {
        if (from.GetType() != GetType()) return false;
        Value = ((Variable<T>)from).Value;
        return true;
    }

    public override bool TakeValue(object? value)
    {
        if (!CallValues.Take<T>(value, out var fitting)) return false;
        Value = fitting;
        return true;
    }
}

[Record] public sealed class SwitchVariable : Variable<bool>;
[Record] public sealed class WholeVariable : Variable<int>;
[Record] public sealed class NumberVariable : Variable<float>;
[Record] public sealed class TextVariable : Variable<string>;
[Record] public sealed class Vector2Variable : Variable<Vector2>;
[Record] public sealed class Vector3Variable : Variable<Vector3>;
[Record] public sealed class ColorVariable : Variable<Color>;
[Record] public sealed class SceneObjectVariable : Variable<SceneObject>;

/// <summary>Any object of the engine but a scene object: a component, a sprite, a clip.</summary>
[Record]
public sealed class ObjectVariable : Variable<EngineObject>
{
    /// <summary>The class that it is declared to hold.</summary>
    public string Kind = "";

    /// <summary>The component that is meant: content may name the object that has it.</summary>
    public EngineObject? Part(Type type) => Value.Live() is SceneObject thing ? thing.First(type) : Value.Live();
}

[Record] public sealed class ListVariable : Variable<List<EngineObject>>;
