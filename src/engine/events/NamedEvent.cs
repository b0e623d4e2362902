namespace Wrenfold.Engine;

/// <summary>An event that content can listen to by its name.</summary>
/// <param name="Count">How many values it brings.</param>
/// <param name="Listen">Subscribes to the event of one object, and gives back what ends that.</param>
public sealed record NamedEvent(string Name, int Count, Func<object, Action<object?[]>, Action> Listen);
