namespace Wrenfold.Engine;

/// <summary>The layers of the picture, from back to front. Content and saves use these names and numbers.</summary>
public enum SortingLayer { Default, S_INTERACTIVE, S_DRAGGABLE, L_DRAGGABLE }
