/*
 * Tells music from sounds in the audioType of an AudioSourceData.
 */
namespace Cinderhold;

public enum GameAudioType
{
    Music = 0,
    Sound = 1,
}
