namespace Wrenfold.Extensions;

/// <summary>What changes over a flame, and stops where it is when that goes out or it is taken away.</summary>
public interface ICooked
{
    void Heat(bool on);
}
