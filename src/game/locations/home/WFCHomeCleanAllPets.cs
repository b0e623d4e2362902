namespace Wrenfold.Custom.Home;

/// <summary>Washes the pets of the whole place when it opens, or makes them dirty: all of them, or about every other one.</summary>
public sealed class WFCHomeCleanAllPets : Behaviour
{
    public enum PetCleanState { None, CleanAll, DirtyAll, CleanRandom, DirtyRandom }

    public PetCleanState state;

    /// <summary>Also whenever this is switched on.</summary>
    public bool playOnEnable;

    protected override void SwitchedOn()
    {
        if (playOnEnable) GetPets();
    }

    protected override void Started() => GetPets();

    void GetPets()
    {
        if (state == PetCleanState.None) return;
        foreach (var pet in Scenes.All<WFEPetController>())
        {
            if (state is PetCleanState.CleanRandom or PetCleanState.DirtyRandom && Chance.Value < 0.5f) continue;
            if (state is PetCleanState.CleanAll or PetCleanState.CleanRandom) pet.ResetDirtPatterns();
            else pet.SetDirtPatterns();
        }
    }
}
