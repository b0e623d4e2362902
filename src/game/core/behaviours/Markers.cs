namespace Wrenfold.Core;

/// <summary>Keeps its object, and all below it, out of every save.</summary>
public sealed class WFEIgnoreSave : Behaviour
{
    protected override void Created() => Object.NeverSaved = true;
}

/// <summary>Marks scenes that were converted once; it does nothing.</summary>
public sealed class Engine2018ComponentsFixer : Behaviour;

/// <summary>An offset that content notes on a thing.</summary>
public sealed class WFOffset : Behaviour
{
    public Vector3 offset;
}
