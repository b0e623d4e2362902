namespace Wrenfold.Extensions;

/// <summary>Keeps objects away until the game has started.</summary>
public sealed class WFEDisableUntilGameStarts : Behaviour
{
    public List<SceneObject> targets = [];

    protected override void Created() => Show(false);

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        while (!WFGameManager.HasStarted) yield return Wait.Frame;
        yield return Wait.Frame;
        Show(true);
    }

    void Show(bool on)
    {
        foreach (var target in targets)
            if (target.Live() != null) target.Active = on;
    }
}
