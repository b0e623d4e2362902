namespace Wrenfold.Core;

/// <summary>Makes whoever sits in it larger or smaller. Everywhere else people are as large as on the floor.</summary>
public interface IRiderSize
{
    float RiderSize { get; }
}
