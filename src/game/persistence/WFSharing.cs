namespace Wrenfold;

/// <summary>Saves the world of a location and brings it back. Until worlds are written it raises the events that go with that.</summary>
public sealed class WFSharing
{
    static WFSharing? instance;

    public static bool beforeSave;
    public static bool isLoading;

    public static event Action? onBeforeSave;
    public static event Action? onAfterSave;
    public static event Action? onBeforeLoad;
    public static event Action? onAfterLoad;

    public static WFSharing Instance => instance ??= new();

    static bool IsOn => WFGameManager.Instance is { enableSharing: true };

    public void SetupSharing() { }

    public void Save(object sender)
    {
        if (!IsOn) return;
        beforeSave = true;
        RaiseGuarded(onBeforeSave);
        beforeSave = false;
        RaiseGuarded(onAfterSave);
    }

    public void Load(object sender)
    {
        if (!IsOn) return;
        isLoading = true;
        RaiseGuarded(onBeforeLoad);
        RaiseGuarded(onAfterLoad);
        isLoading = false;
    }

    public void DeleteAllSavesOfGames() { }

    /// <summary>One subscriber that fails must not keep the others from settling.</summary>
    static void RaiseGuarded(Action? raised)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(raised))
        {
            try
            {
                subscriber();
            }
            catch (Exception error)
            {
                Log.Exception(error, subscriber.Target);
            }
        }
    }
}
