/*
 * Keeps one shared translator, looked up in Resources on first use and forgotten when the world
 * ends. A failed lookup is not remembered, so the next access tries again.
 */
namespace CrossPromo;

public sealed class TranslationSystem(Translator translator)
{
    static TranslationSystem? instance;

    static TranslationSystem() => World.Ended += static () => instance = null;

    public Translator Translator => translator;

    public static TranslationSystem? Instance
    {
        get
        {
            if (instance != null) return instance;
            if (Resources.Get<Translator>(nameof(Translator)) is { } found) return instance = new(found);
            Log.Error("Could not find a scriptable of type translator with name Translator in Resources");
            return null;
        }
    }
}
