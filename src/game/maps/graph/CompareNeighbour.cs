/*
 * Ranks nodes by tentative distance, so that the smallest sorts first.
 */
namespace GraphCollection;

sealed class CompareNeighbour<T> : IComparer<GraphNode<T>>
{
    public int Compare(GraphNode<T>? one, GraphNode<T>? other) => one!.TentativeDistance.CompareTo(other!.TentativeDistance);
}
