namespace Wrenfold.Core;

/// <summary>What a location's game manager calls on each of its manager assets, in the order of its list.</summary>
public interface IManager
{
    void HandleAwake();
    void HandleStart();
    void HandleUpdate();
    void HandleLateUpdate();
    void HandleDisable();
}

/// <summary>Marks managers that every location shares.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CommonManagerAttribute : Attribute;
