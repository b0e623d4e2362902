namespace Wrenfold.Core;

/// <summary>Makes whoever sits in it larger or smaller. Everywhere else people are as large as on the floor.</summary>
public interface IRiderSize
{
    /// <summary>As a share of the size in which the seat itself is shown.</summary>
    float? RiderSize { get; }
}
