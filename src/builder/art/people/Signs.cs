namespace Wrenfold.Builder.Art;

/// <summary>Small signs that stand on shirts, hats and blankets, about 34 across.</summary>
public static class Signs
{
    public const string
        Heart = "M0,16C-24,0 -22,-18 -10,-18C-4,-18 0,-13 0,-10C0,-13 4,-18 10,-18C22,-18 24,0 0,16Z",
        Star = "M0,-17L5,-6L17,-5L8,3L11,15L0,9L-11,15L-8,3L-17,-5L-5,-6Z",
        Flash = "M4,-18L-12,3L-2,3L-5,18L12,-4L2,-4Z",
        Moon = "M6,-16C-12,-16 -18,4 -6,13C2,19 13,16 16,8C4,12 -6,0 6,-16Z",
        Drop = "M0,-17C9,-5 12,0 12,6C12,20 -12,20 -12,6C-12,0 -9,-5 0,-17Z";
}
