namespace Cinderhold;

/// <summary>The keys of the red points. The part before the last dot is the key of the parent.</summary>
public static class RedPointConst
{
    public const string TestA = "TestA";
    public const string TestAB = "TestA.B";
    public const string TestAB1 = "TestA.B.1";
    public const string TestAB2 = "TestA.B.2";
    public const string TestAC = "TestA.C";
    public const string TestAC1 = "TestA.C.1";
    public const string TestAC2 = "TestA.C.2";
    public const string BUILDING_KEY = "building";
    public const string BUILDING_BUILD_KEY = "building.build";
    public const string BUILDING_DECO_KEY = "building.deco";
    public const string BIO_LEVELUP_KEY = "BIO_LEVELUP_KEY";
    public const string BIO_CHAT_KEY = "BIO_CHAT_KEY";
    public const string BIO_TRAIN_KEY = "BIO_TRAIN_KEY";
    public const string BIO_GIFTS_KEY = "BIO_GIFTS_KEY";
    public const string BIO_SKILL_KEY = "BIO_SKILL_KEY";
    public const string BIO_SKINBTN_KEY = "BIO_SKINBTN_KEY";
    public const string BIO_SKILLBTN_LEFT_KEY = "BIO_SKILL_KEY.BIO_SKILLBTN_LEFT_KEY";
    public const string BIO_SKILLBTN_RIGHT_KEY = "BIO_SKILL_KEY.BIO_SKILLBTN_RIGHT_KEY";
    public const string ServiceUnReadCount = "MainSet.PlayerSetting.ServiceUnReadCount";
}
