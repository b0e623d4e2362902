namespace Wrenfold;

public static class NumberOfMatresses
{
    public static int numOfMat;
}
