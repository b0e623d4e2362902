namespace Wrenfold.Core;

/// <summary>Follows the language when parents choose another one.</summary>
public interface ITranslated
{
    void Translate();
}
