namespace Wrenfold.Builder.Sounds;

sealed class RecipeError(string message) : Exception(message);
