/*
 * Selects the sprite and text colors that ComButtonStyle gives a button.
 */
namespace Cinderhold;

public enum ComButtonColor { Brown, Green, Red, Yellow }
