namespace Wrenfold.Custom;

/// <summary>Rackets, bats and gloves name their parts in the variables of their content machine.</summary>
static class SportsThing
{
    /// <summary>Where it meets the ball.</summary>
    public const string Middle = "middle";

    public static Transform? Part(SceneObject thing, string name) => thing.First<ContentMachine>()?.Find<SceneObjectVariable>(name)?.Value.Live()?.Transform;
}
