namespace Wrenfold.Extensions;

/// <summary>Earth that a spade opens, and closes again.</summary>
interface IDug
{
    void Dig();
}
