namespace Wrenfold.Engine;

/// <summary>Calls methods by the names that content, delayed calls, tweens and clips give. A routine is started on its component.</summary>
public static class NamedCalls
{
    /// <summary>Calls one method of one object. A missing one is logged, since somebody counted on it.</summary>
    public static object? Call(EngineObject target, string name, params ReadOnlySpan<object?> arguments)
    {
        if (!TryCall(target, name, arguments, out var result)) Log.Error($"No method \"{name}\" for these values on {target}.", target);
        return result;
    }

    /// <summary>Calls the method on every component of an object that has it, in their order.</summary>
    public static void CallAll(SceneObject target, string name, params ReadOnlySpan<object?> arguments)
    {
        var found = false;
        for (var i = 0; i < target.PartCount; i++) found |= TryCall(target.Part(i), name, arguments, out _);
        if (!found) Log.Error($"No method \"{name}\" for these values on {target}.", target);
    }

    /// <summary>Calls it on the object and everything above it; nobody has to have it.</summary>
    public static void CallUp(SceneObject from, string name, params ReadOnlySpan<object?> arguments)
    {
        for (var at = from; at != null; at = at.Parent)
            for (var i = 0; i < at.PartCount; i++) TryCall(at.Part(i), name, arguments, out _);
    }

    public static bool TryCall(EngineObject target, string name, ReadOnlySpan<object?> arguments, out object? result)
    {
        result = null;
        if (target.IsRemoved) return true;
        for (var info = ClassTable.Find(target.GetType()); info != null; info = info.Parent)
        {
            try
            {
                if (!info.Call(target, name, arguments, out result)) continue;
            }
            catch (Exception error)
            {
                Log.Exception(error, target);
                return true;
            }
            if (result is Steps steps && target is Component component) result = Routines.Start(component, steps, name);
            return true;
        }
        return false;
    }
}
