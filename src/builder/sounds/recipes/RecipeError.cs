namespace Wrenfold.Builder.Sounds;

/// <summary>What is wrong with a recipe or film, with the lines where that is known.</summary>
sealed class RecipeError(IReadOnlyList<(int Line, string Text)> faults) : Exception(faults[0].Text)
{
    public RecipeError(string message, int line = 0) : this([(line, message)]) { }

    public IReadOnlyList<(int Line, string Text)> Faults => faults;
}
