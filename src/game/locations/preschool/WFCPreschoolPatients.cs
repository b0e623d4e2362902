namespace Wrenfold.Custom;

/// <summary>
/// Remembers what each examined person has, so that a second exam finds the same. Whoever is well is soon forgotten, and
/// may catch something new.
/// </summary>
public sealed class WFCPreschoolPatients : WFBehaviour
{
    public const int Healthy = 0, Unknown = -1;
    const float MemoryOfTheHealthy = 20;

    static WFCPreschoolPatients? instance;
    readonly Dictionary<int, int> patients = [];

    public static WFCPreschoolPatients? Instance => instance.Live();

    protected override void Created()
    {
        // One of a room that is just being replaced sleeps, and does not count any more.
        if (Instance is { Object.IsShown: true }) Object.Remove();
        else instance = this;
    }

    /// <summary>What somebody has, or <see cref="Unknown"/>.</summary>
    public int CheckForPatient(int id) => patients.GetValueOrDefault(id, Unknown);

    public void AddPatient(int id, int problem)
    {
        if (patients.TryAdd(id, problem) && problem == Healthy) Run(ResetPatient(id, MemoryOfTheHealthy));
    }

    /// <summary>Whether somebody is well after a medicine.</summary>
    public bool TryCurePatient(int id, int solution)
    {
        var problem = CheckForPatient(id);
        if (problem == Healthy) return true;
        if (problem == Unknown || problem != solution) return false;
        patients[id] = Healthy;
        Run(ResetPatient(id, MemoryOfTheHealthy));
        return true;
    }

    Steps ResetPatient(int id, float time)
    {
        yield return time;
        patients.Remove(id);
    }
}
