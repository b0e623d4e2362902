namespace Wrenfold.Core;

/// <summary>What has to know what its predecessor knew, when new furniture takes the place of the old.</summary>
interface IHeir
{
    /// <param name="former">One of the same class, which has never woken.</param>
    void Inherit(Component former);
}
