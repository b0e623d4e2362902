namespace Wrenfold.Custom;

/// <summary>Falls for a few seconds, unless the boot catches it.</summary>
public sealed class FruitGameFruit : Behaviour
{
    public enum Type { Coal, Candy }

    const float Lifetime = 5;

    public Type type;
    FruitGame? gameSixManager;

    protected override void Started()
    {
        gameSixManager = FruitGame.Instance;
        CallLater(nameof(Vanish), Lifetime);
    }

    /// <summary>What falls beside it catches nothing.</summary>
    protected override void TriggerBegan(Collider other)
    {
        if (gameSixManager.Live() is { } game && game.boot.Live() is { } boot && other.Transform.IsWithin(boot)) game.Catch(this);
    }

    void Vanish() => Object.Remove();
}
