/*
 * Holds one number shared by the whole program, starting at 0.
 */
namespace Wrenfold.Core;

public static class NumberOfMatresses
{
    public static int numOfMat;
}
